/*
 * Sends the requests of the bingo card and applies the server's answers to Journey, from which the
 * menu draws itself. The handlers for the two prize answers find the square or line through
 * CurrentBingoMissionId and CurrentBingoRewardId, so the caller must set these before sending.
 * Handlers change Journey first and touch the menu afterwards, if it exists.
 */
namespace Plumefrolic;

/// <content>The bingo cards.</content>
public sealed partial class CNetwork
{
    static UI_StartQuestBingo? BingoMenu => UIWindowManager.Instance?.GetMenu<UI_StartQuestBingo>();

    public SentRequest GAME_REQ_BINGO_MISSION_ROULETTE() => Send(new sGAME_REQ_BINGO_MISSION_ROULETTE());

    public SentRequest GAME_REQ_BINGO_MISSION_COMPLETE(int missionID) =>
        Send(new sGAME_REQ_BINGO_MISSION_COMPLETE { missionID = missionID });

    public SentRequest GAME_REQ_BINGO_COMPLETE(int rewardID) => Send(new sGAME_REQ_BINGO_COMPLETE { rewardID = rewardID });

    void OnGameAnsBingoMissionInfo(sGAME_ANS_BINGO_MISSION_INFO msg)
    {
        // Outside the bingo half the data is dropped, so that it can't replace the card or the
        // collected lines.
        if (Accept(msg) && Journey.IsBingo) Journey.SetBingo(msg.bingoMissionFullInfo, msg.recvRewardInfo);
    }

    void OnGameAnsBingoMissionRoulette(sGAME_ANS_BINGO_MISSION_ROULETTE msg)
    {
        if (!Accept(msg)) return;
        // Passes no claimed lines, so those already collected stay. Must come before the menu is
        // called, which reads the drawn squares from Journey.
        Journey.SetBingo(msg.bingoMissionFullInfo);
        BingoMenu?.CompleteBingoRoulette();
    }

    void OnGameNotBingoMissionUpdate(sGAME_NOT_BINGO_MISSION_UPDATE msg)
    {
        // A square that isn't open has no slot, and its count is then ignored.
        Journey.GetBingoSlot(msg.missionID)?.missionCount = msg.missionCount;
        Journey.CheckBingoAlarm();
    }

    void OnGameAnsBingoMissionComplete(sGAME_ANS_BINGO_MISSION_COMPLETE msg)
    {
        if (!Accept(msg)) return;
        // Must precede the celebration, which looks for lines whose squares are all complete, and
        // this square counts only once it is rewarded.
        Journey.GetBingoSlot(Journey.CurrentBingoMissionId)?.isRewarded = true;
        StartQuestBingoMission? square = Journey.GetBingoMission(Journey.CurrentBingoMissionId);
        ShowBingoPrize(msg.rewardItems, square?.rewardType ?? eITEM_TYPE.NONE, square?.rewardId ?? 0);
    }

    void OnGameAnsBingoComplete(sGAME_ANS_BINGO_COMPLETE msg)
    {
        if (!Accept(msg)) return;
        Journey.CurrentBingoMissionId = 0; // drops the celebration of a square whose prize was collected before a round
        // Looked up before CompleteBingo, because the prize for a whole card moves Stage on and
        // the search would then run in the next card.
        StartQuestBingoReward? line = Journey.GetBingoReward(Journey.Stage, Journey.CurrentBingoRewardId);
        Journey.CompleteBingo(Journey.CurrentBingoRewardId);
        ShowBingoPrize(msg.rewardItems, line?.rewardType ?? eITEM_TYPE.NONE, line?.rewardId ?? 0);
    }

    /// <summary>Shows a prize. The card celebrates once the player has closed it.</summary>
    static void ShowBingoPrize(List<ITEM_INFO> prize, eITEM_TYPE expectedType, int expectedId)
    {
        Journey.CheckBingoAlarm();
        ShowPrizes(prize, expectedType, expectedId);
        UIPopupBase? prizeWindow = UIWindowManager.Instance?.GetPopup<UI_RewardPopup>()
            ?? (UIPopupBase?)UIWindowManager.Instance?.GetPopup<UI_GachaResult>();
        // After a line's prize the stored square is 0, so the effect returns without playing
        // anything.
        if (prizeWindow is null) BingoMenu?.ShowBingoMissionCompleteEffect();
        else prizeWindow.CloseCallback += static () => BingoMenu?.ShowBingoMissionCompleteEffect();
    }

    void OnGameAnsCheatCurrentBingoMissionComplete(sGAME_ANS_CHEAT_CURRENT_BINGO_MISSION_COMPLETE msg)
    {
        // Keeps the current card number and spin count, and replaces only the progress of the
        // squares.
        if (Accept(msg))
            Journey.SetBingo(new BINGO_MISSION_FULL_INFO
            {
                bingoInfo = Journey.CurrentBingoMissionInfo.bingoInfo,
                bingoMissionInfo = msg.bingoMissionInfo
            });
    }

    void OnGameAnsCheatBingoMission(sGAME_ANS_CHEAT_BINGO_MISSION msg)
    {
        if (!Accept(msg)) return;
        // Set before SetBingo, whose alarm check tests IsBingo. The empty list clears the
        // collected lines.
        Journey.mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO;
        Journey.SetBingo(msg.bingoMissionFullInfo, []);
    }
}
