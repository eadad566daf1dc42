/*
 * Tags an ability's origin: Init stores it in m_eSource, which holds MAX until then.
 */
namespace Q4;

/// <summary>Where an ability comes from.</summary>
public enum ABILITY_SOURCE
{
    NONE,
    POWERGAP,
    COSTUME_BOOK_ABILITY,
    GEAR_SET,
    CADDIE_SKILL,
    CHARACTER_SKILL,
    COSTUME_GRADE_SET,
    SKILL_CARD,
    BUFF,
    SINGLE_LEAGUE_BUFF_ITEM,
    MAX,
}
