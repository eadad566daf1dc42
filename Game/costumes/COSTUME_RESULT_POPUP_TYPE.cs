namespace Plumefrolic;

/// <summary>The kinds of results that the popup shows.</summary>
public enum COSTUME_RESULT_POPUP_TYPE
{
    COMBINE_RESULT,
    BOOK_UPGRADE_RESULT,
    GRADE_UPGRADE_RESULT,
}
