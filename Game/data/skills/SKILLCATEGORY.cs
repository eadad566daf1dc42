/*
 * Lists the values for CSkill.m_eSkillCategory, bound to the column CATEGORY.
 */
namespace pv;

public enum SKILLCATEGORY
{
    LONG = 0,
    SHORT = 1,
    TROUBLE = 2,
}
