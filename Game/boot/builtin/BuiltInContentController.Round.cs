namespace Plumefrolic;

/// <content>
/// The first hole in play. A good press on the gauge is enough: the ball then flies like an expert's recorded shot and goes in. It also
/// tells the player when the game itself is ready.
/// </content>
public sealed partial class BuiltInContentController : IShotListener
{
    /// <summary>For each tee, a recorded shot that goes in.</summary>
    Dictionary<int, TutorialShotData> builtInTutorialShotInfo1Container = [];

    bool hasPlayed;
    bool isShowDownloadCompletePopup;

    /// <summary>Every new game starts here, even without a download, until the player has got further on this device.</summary>
    public static bool ShouldPlay => !QuestManager.ShouldSkipGuides
        && Settings.Current.GetString(CConst.PLAYED_OPENING) == "" && Settings.Current.GetString(BUILT_IN_TUTORIAL_SCORE_DATA) == "";

    /// <summary>Whether the player can leave, because everything necessary has arrived or nothing more will come.</summary>
    public static bool CanLeave =>
        IsPlayableAssetBundleDownloadComplete || AssetBundleDownloader.Instance is not { HasDownloadError: false };

    /// <summary>The recorded shot of this tee, if the gauge was stopped well enough.</summary>
    public static Strike? FindRecordedStrike()
    {
        eIMPACT_ZONE zone = CGauge.Instance.m_eImpactZone;
        if (!Room.IsBuiltInTutorialMode || zone > eIMPACT_ZONE.GOOD) return null;
        return Instance.builtInTutorialShotInfo1Container.TryGetValue(Instance.TeeNumber, out TutorialShotData? shot)
            ? shot.Strike with { ImpactZone = zone, PressedZone = zone } : null;
    }

    void IShotListener.OnAddress(CPlayer golfer) => OfferToLeave();

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (!Room.IsBuiltInTutorialMode) return;
        hasPlayed = true;
        if (shot.IsHoleIn) AddBuiltInTutorialMyHoleInScore();
        else ResetSuccesiveHoleInCount();
    }

    /// <summary>
    /// Tells the player that the game is ready: at once while aiming, otherwise before the next shot, but never before the first one. The
    /// question comes only once.
    /// </summary>
    public static void OfferToLeave()
    {
        if (!Room.IsBuiltInTutorialMode || !CanLeave || CPlayerManager.MyPlayerInstance() is not { PlayerState: PLAYERSTATE.PS_AIM })
            return;
        Windows?.InGame?.UIGameBaseActive(true, typeof(UIBuiltInTutorialMenu));
        if (Instance.isShowDownloadCompletePopup || !Instance.hasPlayed) return;
        Instance.isShowDownloadCompletePopup = true;
        string messageKey = AssetBundleDownloader.Instance is { HasDownloadError: true } && !IsPlayableAssetBundleDownloadComplete
            ? "FIRST_HOLE_SLOW" : "FIRST_HOLE_READY";
        Windows?.ShowPopupBaisc2Buttons(UIWindowBase.EnumUIWindowType.overlayPopup_15, static popup =>
        {
            popup.OnClose();
            Leave();
        }, static popup => popup.OnClose(), "FIRST_HOLE_TITLE", messageKey, "FIRST_HOLE_LEAVE", "FIRST_HOLE_STAY");
    }

    /// <summary>Leaves the first hole and starts the game itself.</summary>
    public static void Leave() => BlackFade.Run(static () =>
    {
        GameEngine.ClearCurrentRound();
        TitleObject.EnterGame();
    });
}
