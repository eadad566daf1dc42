namespace Plumefrolic;

/// <content>Seasons of ranked matches, and their prizes.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_MATCH_SEASON_FINISH()
    {
        if (Quests.IsPlayingTutorial) return default;
        Matches.SeasonInitErrorCount++;
        Matches.SeasonInit = true;
        return Send(new sGAME_REQ_MATCH_SEASON_FINISH());
    }

    public SentRequest GAME_REQ_MATCH_BOX_CHANGE(eMATCH_BOX_CHANGE_TYPE changeType) =>
        Send(new sGAME_REQ_MATCH_BOX_CHANGE { changeType = changeType });

    public SentRequest GAME_REQ_MATCH_BOX_OPEN() => Send(new sGAME_REQ_MATCH_BOX_OPEN());

    public SentRequest GAME_REQ_GET_MATCH_PROGRESS_REWARD(MatchGradeRewardData step) =>
        Send(new sGAME_REQ_GET_MATCH_PROGRESS_REWARD { grade = step.grade, LP = (ushort)step.ladderPoint });

    /// <summary>The old season may last a moment longer on the server; then the request is repeated.</summary>
    void OnGameAnsMatchSeasonFinish(sGAME_ANS_MATCH_SEASON_FINISH msg)
    {
        if (msg.err != (ushort)eNETWORK_ERROR_MSG.NERR_NOT_NEW_SEASON) Accept(msg);
    }

    void OnGameNotMatchNewSeason(sGAME_NOT_MATCH_NEW_SEASON msg)
    {
        Matches.BeginSeason(msg.newSeasonMatchInfo);
        if (msg.seasonBoxRewards.Count == 0) return;
        foreach (List<ITEM_INFO> rewards in msg.seasonBoxRewards) Items.setServerRewardInfo(rewards);
        Matches.ReceiveNewSeason(msg);
    }

    void OnGameAnsMatchBoxChange(sGAME_ANS_MATCH_BOX_CHANGE msg)
    {
        if (!Accept(msg) || Matches.mMatchInfo is not { } info) return;
        Matches.SetBox(msg.resultBoxType, msg.resultBoxLevel, info.matchBoxCoin);
        Account.SetMoney(eITEM_TYPE.CUPIN_KEY, msg.remainKeyCnt);
    }

    void OnGameNotRewardCupinFlag(sGAME_NOT_REWARD_CUPIN_FLAG msg)
    {
        Matches.CupInFlags = msg.addCupInFlag;
        (RoundResult as UIRoundResultMatch)?.ShowFlags();
    }

    void OnGameAnsMatchBoxOpen(sGAME_ANS_MATCH_BOX_OPEN msg)
    {
        if (!Accept(msg) || msg.rewards.Count == 0 || Matches.mMatchInfo is not { } info) return;
        VexaSocialManager.Instance.IncrementAchievements(NAME_KEY.ALWAYS_CUPIN_REWARD, NAME_KEY.STEADY_CUPIN_REWARD);
        int openedBoxId = MatchCoinManager.Instance.GetBox(info.matchBoxType, info.matchBoxLevel)?.rewardID ?? 0;
        Matches.SetBox(msg.newBoxType, msg.newBoxLv, msg.remainCoinCnt);
        ShowPrizes(msg.rewards, eITEM_TYPE.LUCKYBOX, openedBoxId);
    }

    void OnGameAnsGetMatchProgressReward(sGAME_ANS_GET_MATCH_PROGRESS_REWARD msg)
    {
        if (!Accept(msg)) return;
        bool isFirst = msg.rewardIdx > Matches.mGradeRewardProgress;
        Matches.UpdateMatchProgressReceivedId(msg.rewardIdx);
        MatchGradeRewardData? step = Matches.GetMatchGradeRewardData(msg.rewardIdx);
        ShowPrizesOfStep(msg.rewardItems, step?.rewardTypes, step?.rewardIds);
        if (isFirst && step is { UnlockedMenu: not eMENU_MODE.DEFAULT }) ShowModeUnlocked(step);
    }

    /// <summary>Announces the mode that the step has unlocked, in the window with the step's prizes if that is open.</summary>
    static void ShowModeUnlocked(MatchGradeRewardData step)
    {
        if (step.UnlockedMenu == eMENU_MODE.MATCH_SWITCH_MODE) SwitchMatchManager.NotificationSwitchMatch = true;
        if (UIWindowManager.Instance?.GetPopup<UI_RewardPopup>()?.Object
            .GetInChildren<UIMatchGameSeasonRewardResult>(includeHidden: true) is { } panel)
            panel.OnEnter(step);
        else UIWindowManager.Instance?.ShowInstancePopup(step.benefitTitle);
    }

    /// <summary>A step of a season brings keys, a prize, or both.</summary>
    static void ShowPrizesOfStep(List<List<ITEM_INFO>> receivedItems, eITEM_TYPE[]? types, uint[]? ids) =>
        ShowPrizes(receivedItems, [.. (types ?? []).Zip(ids ?? [], static (type, id) => (type, (int)id))]);
}
