namespace Q4;

/// <summary>How far the talk about a review has come.</summary>
public enum eReviewState
{
    IS_FUNNY = 0,
    GIVE_ME_OPINION = 1,
    GIVE_ME_ASSESSMENT = 2,
    THANKS = 3,
}
