namespace Plumefrolic;

/// <content>Experience, levels and first promotions, which the server reports unasked.</content>
public sealed partial class CNetwork
{
    /// <summary>Updates the golfers' points before the window opens, because it shows them.</summary>
    void OnGameNotCharLevelUp(sGAME_NOT_CHAR_LEVEL_UP msg)
    {
        for (int slot = 0; slot < msg.isCharUpdate.Length; slot++)
        {
            if (!msg.isCharUpdate[slot]) continue;
            (msg.charGainSkillPoint[slot], msg.charGainNaturePoint[slot]) = Golfers.ApplyLevelFromServer((eCHAR_TYPE)slot,
                msg.charLevel[slot], msg.charExp[slot], msg.charGainSkillPoint[slot], msg.charGainNaturePoint[slot]);
            Offers.CheckCondition(OPEN_CONDITION_CATEGORY.LEVEL,
                new Metadata { { "CharacterType", (eCHAR_TYPE)slot }, { "Level", msg.charLevel[slot] } });
        }
        Campus.CheckAllUnlock();
        RoundResult?.SetServerGameNotifyLevelUpData(msg);
    }

    public SentRequest GAME_REQ_LEVELUP_REWARD(eCHAR_TYPE golfer) => Send(new sGAME_REQ_LEVELUP_REWARD { charSlot = (byte)golfer });

    void OnGameAnsLevelupReward(sGAME_ANS_LEVELUP_REWARD msg)
    {
        if (!Accept(msg)) return;
        Golfers.ApplyRewardCountFromServer((eCHAR_TYPE)msg.charSlot, msg.rewardCnt);
        CCharacterLevel? level = CCharacterLevelData.Instance.GetCharacterLevel(msg.rewardCnt);
        if (level is { rewardType: eITEM_TYPE.LUCKYBOX and var boxId })
            ShowPrizes(msg.itemInfo, boxId, level.GetReward((eCHAR_TYPE)msg.charSlot));
        else ShowCards(msg.itemInfo);
    }

    void OnGameNotUserLevelUp(sGAME_NOT_USER_LEVEL_UP msg)
    {
        CAccountLevelData levels = CAccountLevelData.Instance;
        uint previousLevel = levels.AccountInfo.PlayerAccountLevel, newLevel = (uint)msg.userLevel;
        levels.SetAccountInfoAsServerLevelUp(msg);
        if (newLevel > previousLevel) DeferredNotifications.ShowWhenIdle(windows => windows.ShowLevelupPopup(newLevel));
    }

    void OnGameAnsRewardAct(sGAME_ANS_REWARD_ACT msg) => Accept(msg);

    void OnGameAnsBuffInfo(sGAME_ANS_BUFF_INFO msg)
    {
        if (Accept(msg)) PCIBuffManager.Instance.SyncBuffInfo(msg);
    }

    void OnGameNotHottimeData(sGAME_NOT_HOTTIME_DATA msg) => HotTimeData.Instance.SetHotTimeTimeTableFromServer(msg.hotTimeData);

    void OnGameNotMatchFirstUpTierReward(sGAME_NOT_MATCH_FIRST_UP_TIER_REWARD msg)
    {
        Account.AddMoney(eITEM_TYPE.GOLD, (uint)msg.rewardGold);
        Matches.FirstGradeGold = msg.rewardGold;
    }
}
