using System.Globalization;

namespace Plumefrolic;

/// <summary>Something for which a lesson or guide may have waited.</summary>
/// <param name="Called">What the player wants to know more about.</param>
readonly record struct TutorialEvent(eStartTutorialType Type, string Called)
{
    /// <summary>Whether a popup tells of itself, or is asked. Anything else is about the menu below.</summary>
    public bool IsOfPopup => Type is eStartTutorialType.CALL_INFORMATION or eStartTutorialType.PROFILE_POPUP_ENTER or eStartTutorialType.CAT_GRACE_SHOP_TIP
        or eStartTutorialType.MIDDLE_AGES_SHOP_TIP or (>= eStartTutorialType.EVENTMODE_STAGE1_ENTER and <= eStartTutorialType.EVENTMODE_STAGE6_ENTER);

    /// <param name="wanted">The event's name; after a comma the number of the shot, what is called, or the menu that the guide leads to.</param>
    public bool Starts(string wanted)
    {
        string[] values = wanted.Split(',', StringSplitOptions.TrimEntries);
        if (!Enum.TryParse(values[0], out eStartTutorialType type) || type != Type) return false;
        return Type switch
        {
            eStartTutorialType.ADDRESS or eStartTutorialType.BALL_STOP => IsShot(values.Length > 1 ? values[1] : ""),
            eStartTutorialType.LOBBY_SCENE_ENTER => values.Length == 1 || Enum.TryParse(values[1], out eMENU_MODE menu) && Windows.GetMenuOpenConditions(menu),
            eStartTutorialType.CALL_INFORMATION => values.Length == 2 && Called != "" && values[1] == Called,
            _ => true,
        };
    }

    /// <summary>The first shot has no record yet when the golfer comes to its ball, and one when the ball rests.</summary>
    static bool IsShot(string number) => CPlayerManager.MyPlayerInstance() is not { } golfer
        || int.TryParse(number, CultureInfo.InvariantCulture, out int shot) && shot == golfer.GetShotRecordCount() + 1;
}
