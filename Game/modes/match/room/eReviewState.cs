namespace Q4;

/// <summary>The steps of the request for a review.</summary>
public enum eReviewState
{
    IS_FUNNY = 0,
    GIVE_ME_OPINION = 1,
    GIVE_ME_ASSESSMENT = 2,
    THANKS = 3,
}
