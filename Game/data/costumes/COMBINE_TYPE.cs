/*
 * Tells normal combining rules from events that depend on dates.
 */
namespace Plumefrolic;

public enum COMBINE_TYPE
{
    NORMAL,
    EVENT,
}
