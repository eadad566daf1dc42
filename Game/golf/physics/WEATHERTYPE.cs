/*
 * Numbers the weathers from 0; `COUNT` is their number, not a weather.
 */
namespace pv;

public enum WEATHERTYPE
{
    DEFAULT = 0,
    NIGHT = 1,
    SUNSET = 2,
    RAINY = 3,
    COUNT = 4,
}
