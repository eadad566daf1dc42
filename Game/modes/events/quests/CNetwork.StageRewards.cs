using System.Runtime.InteropServices;

namespace Plumefrolic;

/// <content>Rewards for the tasks of fairs and of the weekly challenge, in addition to those of the round itself.</content>
public sealed partial class CNetwork
{
    /// <summary>The running round's result, while there is one to show rewards on.</summary>
    static UIRoundResultBase? RoundResult => Hud?.UiRoundResultGroup;

    /// <summary>Money is added when it is shown.</summary>
    static void AddStageRewards(List<ITEM_INFO> rewards, int teamActivityPoint)
    {
        var result = RoundResult as UIRoundResultSingle;
        Items.setServerRewardInfo(rewards, isMoneyEffect: result is not null);
        result?.ReceiveRewardPlayQuest(rewards, teamActivityPoint);
    }

    void OnGameAnsSingleGameInfo(sGAME_ANS_SINGLE_GAME_INFO msg)
    {
        if (Accept(msg)) Story.LoadClearDataFromServer(MemoryMarshal.AsBytes<sbyte>(msg.questInfo.completedList));
    }

    public SentRequest GAME_REQ_ACT_QUEST_COMPLETE(uint quest) => Send(new sGAME_REQ_ACT_QUEST_COMPLETE { questId = (ushort)quest });

    void OnGameAnsActQuestComplete(sGAME_ANS_ACT_QUEST_COMPLETE msg)
    {
        if (!Accept(msg)) return;
        Quests.ConfirmClear(msg.questId);
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY && Story.CurActInstance is { IsAllClear: true } act)
            Story.News = Story.News with { Completed = act };
        (RoundResult as UIRoundResultSingle)?.ReceiveResultMissionInfoTraining(msg);
    }
}
