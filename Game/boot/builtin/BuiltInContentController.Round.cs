namespace Plumefrolic;

/// <content>
/// The hole in play. A good press is enough there: the ball flies as somebody has played it who knows the ground, and drops. And it tells
/// when there is a game to go to.
/// </content>
public sealed partial class BuiltInContentController : IShotListener
{
    /// <summary>By the number of the tee: a shot from there that drops.</summary>
    Dictionary<int, TutorialShotData> builtInTutorialShotInfo1Container = [];

    bool hasPlayed;
    bool isShowDownloadCompletePopup;

    /// <summary>Every new game begins here, also where there is nothing to wait for: nobody has got farther on this device.</summary>
    public static bool IsWanted => !QuestManager.SkipsGuides
        && Settings.Current.GetString(CConst.PLAYED_OPENING) == "" && Settings.Current.GetString(BUILT_IN_TUTORIAL_SCORE_DATA) == "";

    /// <summary>The player needn't stay: all that he needs has come, or nobody brings it.</summary>
    public static bool IsWayOpen => IsPlayableAssetBundleDownloadComplete || AssetBundleDownloader.Instance is not { HasTrouble: false };

    /// <summary>The recorded shot of this tee, if the gauge was stopped well enough.</summary>
    public static Strike? TakeStrike()
    {
        eIMPACT_ZONE zone = CGauge.Instance.m_eImpactZone;
        if (!Room.IsBuiltInTutorialMode || zone > eIMPACT_ZONE.GOOD) return null;
        return Instance.builtInTutorialShotInfo1Container.TryGetValue(Instance.TeeNumber, out TutorialShotData? shot)
            ? shot.Strike with { Zone = zone, Pressed = zone } : null;
    }

    void IShotListener.OnAddress(CPlayer golfer) => OpenWay();

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (!Room.IsBuiltInTutorialMode) return;
        hasPlayed = true;
        if (shot.IsHoleIn) AddBuiltInTutorialMyHoleInScore();
        else ResetSuccesiveHoleInCount();
    }

    /// <summary>
    /// A player who aims at the moment hears of it at once, the others before their next shot, and nobody before his first one. They are
    /// asked only once.
    /// </summary>
    public static void OpenWay()
    {
        if (!Room.IsBuiltInTutorialMode || !IsWayOpen || CPlayerManager.MyPlayerInstance() is not { PlayerState: PLAYERSTATE.PS_AIM })
            return;
        Windows?.InGame?.UIGameBaseActive(true, typeof(UIBuiltInTutorialMenu));
        if (Instance.isShowDownloadCompletePopup || !Instance.hasPlayed) return;
        Instance.isShowDownloadCompletePopup = true;
        string news = AssetBundleDownloader.Instance is { HasTrouble: true } && !IsPlayableAssetBundleDownloadComplete
            ? "FIRST_HOLE_SLOW" : "FIRST_HOLE_READY";
        Windows?.ShowPopupBaisc2Buttons(UIWindowBase.EnumUIWindowType.overlayPopup_15, static popup =>
        {
            popup.OnClose();
            Leave();
        }, static popup => popup.OnClose(), "FIRST_HOLE_TITLE", news, "FIRST_HOLE_LEAVE", "FIRST_HOLE_STAY");
    }

    /// <summary>The game itself begins.</summary>
    public static void Leave() => BlackFade.Across(static () =>
    {
        CEngine.Instance!.MakeRoomForRound();
        TitleObject.EnterGame();
    });
}
