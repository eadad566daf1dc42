/*
 * Shows one card of the overview by comparing its number and state with Journey. The receive panel
 * also decides whether a click claims the prize, through the same Claim method that the lines use.
 */
namespace Plumefrolic;

/// <summary>A bingo card in the overview: the prize for completing it, and whether it is done, current or still locked.</summary>
public sealed class UI_StartQuestBingoCard : Component
{
    public UI_RewardItem m_Reward;
    public Q4Text m_StageText;
    public SceneObject m_Now;
    public SceneObject m_Receive;
    public SceneObject m_Check;
    public SceneObject m_Lock;

    public void SetRewardData(StartQuestBingoReward card)
    {
        StartQuestManager journey = Journey;
        // Taking the last card's prize ends the journey but leaves Stage and the collected lines
        // as they were, so GetBingoState would still offer that prize.
        eSTARTQUEST_STATE state = journey.IsBingo ? journey.GetBingoState(card) : eSTARTQUEST_STATE.MISSION_COMPLETE;
        m_Reward.SetReward(card.rewardType, card.rewardId, card.rewardValue);
        m_StageText.text = CTextData.GetTextFormat("BINGO_STAGE", card.stage);
        // While card 2 is played, card 1 has the check, card 2 is current and card 3 is locked.
        m_Now.Active = card.stage == journey.Stage && state != eSTARTQUEST_STATE.MISSION_COMPLETE;
        m_Receive.Active = state == eSTARTQUEST_STATE.MISSION_CLEAR;
        (m_Check.Active, m_Lock.Active) = (state == eSTARTQUEST_STATE.MISSION_COMPLETE, card.stage > journey.Stage);
    }

    public void OnClickCompleteReward()
    {
        // Claim looks the prize up on the current card, which fits, since GetBingoState gives
        // MISSION_CLEAR only for that card.
        if (m_Receive.Active) UI_StartQuestBingoRewardBoard.Claim(StartQuestManager.FINAL_BINGO_COUNT);
    }
}
