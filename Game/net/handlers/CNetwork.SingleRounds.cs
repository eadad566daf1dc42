/*
 * Starts rounds for a single player and books their results. The request clears the data of the
 * last round and notes the mode, which the result handler reads later. The answer is stored first;
 * then the screen fades to black, the engine starts a new round or continues a kept one, and the
 * picture returns.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <content>Rounds that the player plays alone, from their start to their pay.</content>
public sealed partial class CNetwork
{
    const float RoundFade = 0.3f;

    static SingleRoundingSave RoundSave => SingleRoundingSave.Instance;

    /// <param name="actID">The act or, without one, the stage.</param>
    public void GAME_REQ_SINGLE_GAME_START(int actID, IEnumerable<eCHAR_TYPE> charDeck, eSINGLE_GAME_MODE singleGameMode)
    {
        Room.SingleGameMode = singleGameMode;
        RoundSave.InitSaveData();
        PlayerProfile.Instance.ClearAllData();
        Send(new sGAME_REQ_SINGLE_GAME_START { @params = { actId = actID, modeType = singleGameMode, charDeck = [.. charDeck] } });
    }

    void OnGameAnsSingleGameStart(sGAME_ANS_SINGLE_GAME_START msg)
    {
        if (!Accept(msg)) return;
        RoundSave.SetSingleGameStart(msg);
        // A continued round leaves the purse alone, as does an answer that names no kind of money.
        if (msg.remainMoneyType != 0 && !RoundSave.IsContinue)
            Purse.SetMoney((eITEM_TYPE)msg.remainMoneyType, (uint)msg.remainMoney);
        CEngine engine = CEngine.Instance!;
        // With a fade, Begin runs as its callback once the screen is covered; without one it runs
        // at once.
        if (UIManager.Instance is { FadeInOut: { } fade } manager)
            fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, RoundFade, manager.OverlayCanvasTransform_15, Begin);
        else Begin();

        void Begin()
        {
            // A round loaded from this device takes precedence over starting the stage anew.
            if (RoundSave.Loaded is { } round) engine.ContinuePlay(round);
            else engine.StartActPlay(StageOf(msg));
            if (UIManager.Instance is { FadeInOut: { } cover } screen)
                cover.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, RoundFade, screen.OverlayCanvasTransform_15);
        }
    }

    /// <summary>
    /// Outside a tour the act's id is used directly. In a tour, EnterRound must come first, because
    /// the stage index is then read from Tour.
    /// </summary>
    static uint StageOf(sGAME_ANS_SINGLE_GAME_START round)
    {
        if (round.singleGameInfo.modeType != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR) return (uint)round.singleGameInfo.actId;
        Tour.EnterRound(round.playTime, round.playCount);
        return Tour.GetPlayingStageIndex();
    }

    /// <summary>Asks whether the server still knows the round that was kept on this device.</summary>
    public void GAME_REQ_SINGLE_GAME_CONTINUE() => Send(new sGAME_REQ_SINGLE_GAME_CONTINUE { singleGameKey = RoundSave.LoadedKey });

    /// <summary>
    /// Converted to the common record, so that league rounds end in the same way as others.
    /// </summary>
    void OnGameAnsSingleLeagueGameResult(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT msg) => OnGameAnsSingleGameResult(AsRoundResult(msg));

    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        CEngine.Instance?.EndRound();
        // The tour advances only through a round that was finished without an error and not given
        // up.
        if (msg is { err: 0, isGiveUp: false } && Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)
            Tour.RefreshRoundResult(msg);
        ItemManager.Instance.setServerRewardInfo(msg.itemInfo);
        foreach (List<ITEM_INFO> box in msg.fieldBoxRewards) ItemManager.Instance.setServerRewardInfo(box);
    }
}
