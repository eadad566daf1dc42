using static Q4.eReviewState;

namespace Plumefrolic;

/// <summary>
/// Asks whether the player enjoys the game. Players who do are asked to tell others in the store, and those who don't to tell the makers.
/// </summary>
public sealed class UIPopupReview : UIPopupBase
{
    public Q4Text title;
    public Q4Text contents;
    public Q4Text textCancel;
    public Q4Text textOK;
    public Q4Button btnCancel;
    public Image charIllust;

    eReviewState state;

    static string AskedKey => ServerFolder.GetSettingKey($"everCheckReview_{Login.teamName}");

    /// <summary>Shown once, when the player has reached a certain grade, and only if the store or the makers can be reached.</summary>
    public static bool IsDue =>
        Vexa.HasPages && Matches.AllTimeBestGrade == CGlobalData.Instance.globalDataValue?.reviewPopupGradeCondition
            && Settings.Current.GetString(AskedKey) != bool.TrueString;

    public static void SetAsked() => Settings.Current.Set(AskedKey, bool.TrueString);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SetAsked();
        SetState(IS_FUNNY);
    }

    void SetState(eReviewState next)
    {
        state = next;
        int number = (int)next + 1;
        (title.TextKey, contents.TextKey) = ($"MARKET_REVIEW_TITLE_{number}", $"MARKET_REVIEW_TEXT_{number}");
        btnCancel.Object.Active = next != THANKS;
        textCancel.TextKey = next == IS_FUNNY ? "MARKET_REVIEW_BUTTON_1" : "MARKET_REVIEW_BUTTON_3";
        textOK.TextKey = next switch { IS_FUNNY => "MARKET_REVIEW_BUTTON_2", THANKS => "800040", _ => "MARKET_REVIEW_BUTTON_4" };
        NewsfeedPictures.ShowSpeaker(next switch
        {
            IS_FUNNY => "D03_SMILE",
            GIVE_ME_OPINION => "D02_OH",
            GIVE_ME_ASSESSMENT => "D04_GRIN",
            _ => "D01_SMILE",
        }, charIllust);
    }

    public void OnClickCancel() => SetState(state == IS_FUNNY ? GIVE_ME_OPINION : THANKS);

    public void OnClickOK()
    {
        if (state == IS_FUNNY)
        {
            SetState(GIVE_ME_ASSESSMENT);
            return;
        }
        if (state == GIVE_ME_OPINION) Vexa.VexaWebViewInquery();
        else if (state == GIVE_ME_ASSESSMENT) Vexa.ShowReview();
        OnClose();
    }
}
