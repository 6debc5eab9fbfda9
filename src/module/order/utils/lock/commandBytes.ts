/** "A5 01" as its bytes; an empty piece is a zero. None when a piece is no byte. */
export function commandBytes(command: string): Uint8Array | undefined {
  const pieces = command.split(' ')
  if (!pieces.every((piece) => /^0*[\da-f]{0,2}$/i.test(piece))) return undefined
  return Uint8Array.from(pieces, (piece) => parseInt(piece || '0', 16))
}
