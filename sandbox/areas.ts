/*
 * Serves the tree of countries and regions, cut to the depth that the request asks for.
 */
import { ok, route } from './kit/route'
import { provinces, type Area } from './region/areas'
import { countries } from './region/countries'

const WORLD: Area[] = countries.map((country) =>
  country.name === '中国' ? { ...country, children: provinces } : country,
)

/**
 * Each step down uses up one level: with `levels` 1, China lists its provinces, but they carry no
 * `children`.
 */
const row = ({ id, name, letter, children }: Area, parentId: number, levels: number): object => ({
  sm_af_AreaID: id,
  sm_af_AreaName: name,
  sm_af_AreaPid: parentId,
  sm_af_FirstLetter: letter,
  children: levels > 0 ? children?.map((child) => row(child, id, levels - 1)) : undefined,
})

/** The areas under `areaPid` (the countries under 0), with `include` levels below them. */
route('main/AreaFull/SelectProvice', ({ body }) => {
  const parentId = Number(body.areaPid)
  // Parents are sought among the countries alone, so a province's id gives an empty list.
  const areas = parentId === 0 ? WORLD : (WORLD.find(({ id }) => id === parentId)?.children ?? [])
  return ok(areas.map((area) => row(area, parentId, Number(body.include))))
})
