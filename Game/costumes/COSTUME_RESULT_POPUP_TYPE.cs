namespace Plumefrolic;

/// <summary>What the popup of results is about.</summary>
public enum COSTUME_RESULT_POPUP_TYPE
{
    COMBINE_RESULT,
    BOOK_UPGRADE_RESULT,
    GRADE_UPGRADE_RESULT,
}
