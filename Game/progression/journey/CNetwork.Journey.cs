namespace Plumefrolic;

/// <content>The journey by the roll of a die.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_DICE_MISSION_START() => Send(new sGAME_REQ_DICE_MISSION_START());

    public SentRequest GAME_REQ_DICE_MISSION_REWARD() => Send(new sGAME_REQ_DICE_MISSION_REWARD());

    void OnGameAnsDiceMissionInfo(sGAME_ANS_DICE_MISSION_INFO msg)
    {
        if (Accept(msg) && Journey.IsDice) Journey.CurrentDiceMissionInfo = msg.diceMissionInfo;
    }

    void OnGameAnsDiceMissionStart(sGAME_ANS_DICE_MISSION_START msg)
    {
        if (!Accept(msg)) return;
        Journey.CurrentDiceMissionInfo = msg.diceMissionInfo;
        UIWindowManager.Instance?.GetMenu<UI_StartQuest>()?.ShowDiceAnimaion(msg.diceNumber);
    }

    void OnGameNotDiceMissionUpdate(sGAME_NOT_DICE_MISSION_UPDATE msg) => Journey.CurrentDiceMissionInfo = msg.diceMissionInfo;

    /// <summary>The number of stops from one special mission to the next.</summary>
    const int StopsToSpecial = 7;

    void OnGameAnsDiceMissionReward(sGAME_ANS_DICE_MISSION_REWARD msg)
    {
        if (!Accept(msg)) return;
        if (msg.isCompleteAllMission)
        {
            Journey.mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO;
            Send(new sGAME_REQ_BINGO_MISSION_INFO()); // the new wheel has its own badge
        }
        StartQuestMission? mission = Journey.GetStartQuestMission();
        if (Journey.CurrentDiceMissionInfo is { round: 1, board: > 0 } specialStop && specialStop.board % StopsToSpecial == 0
            && specialStop.board <= 4 * StopsToSpecial)
            Vexa.SendSingularEvent(eSINGULAR_EVENT.OrbsTrip_FirstSpecialMisson + specialStop.board / StopsToSpecial - 1);
        if (Journey.CurrentDiceMissionInfo is { } position)
            Journey.CurrentDiceMissionInfo = new DICE_MISSION_CLIENT_INFO { round = position.round, board = position.board };
        ShowPrizes(msg.rewardItems, mission?.rewardType ?? eITEM_TYPE.NONE, mission?.rewardId ?? 0);
    }

    void OnGameAnsCheatDiceMissionBoard(sGAME_ANS_CHEAT_DICE_MISSION_BOARD msg)
    {
        if (Accept(msg)) Journey.CurrentDiceMissionInfo = msg.diceMissionInfo;
    }
}
