/*
 * Requests the stamp card and its rewards, and stores each card the server sends in Gacha. Answers
 * must pass Accept first, while the update notification is stored directly. A reward request uses
 * the card type currently set in Gacha.
 */
namespace Plumefrolic;

/// <content>The stamps from opened boxes, and their rewards.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_GACHA_POINT_DATA(eGACHA_POINT_TYPE kind) => Send(new sGAME_REQ_GACHA_POINT_DATA { type = kind });

    public SentRequest GAME_REQ_GACHA_POINT_REWARD(int reward) =>
        Send(new sGAME_REQ_GACHA_POINT_REWARD { type = Gacha.m_GachaType, rewardID = reward });

    void OnGameAnsGachaPointData(sGAME_ANS_GACHA_POINT_DATA msg)
    {
        if (Accept(msg)) Gacha.SetCard(msg.type, msg.info);
    }

    void OnGameNotGachaPointUpdate(sGAME_NOT_GACHA_POINT_UPDATE msg)
    {
        Gacha.SetCard(msg.type, msg.info);
    }

    /// <summary>The new number of stamps has already arrived in another message.</summary>
    void OnGameAnsCheatGachaPoint(sGAME_ANS_CHEAT_GACHA_POINT msg) => Accept(msg);

    void OnGameAnsGachaPointReward(sGAME_ANS_GACHA_POINT_REWARD msg)
    {
        if (!Accept(msg)) return;
        Gacha.SetCard(msg.type, msg.info);
        // If no reward matches, NONE and 0 are passed on, and the prizes in the message are still
        // shown.
        CGachaPointReward? claimedReward = Gacha.FindReward(msg.info.rewardedReward);
        ShowPrizes(msg.rewards, claimedReward?.rewardType ?? eITEM_TYPE.NONE, claimedReward?.rewardId ?? 0);
    }
}
