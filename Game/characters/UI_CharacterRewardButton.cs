namespace Plumefrolic;

/// <summary>Hands out the rewards that a golfer's levels hold, one at a time.</summary>
public sealed class UI_CharacterRewardButton : Component
{
    public Q4Button rewardButton;
    public SceneObject m_Waiting;
    public Q4Text rewardPossibleCount;

    eCHAR_TYPE golfer = eCHAR_TYPE.NONE;

    public void SetLevelupRewardButton(CharacterSlotData? shown)
    {
        golfer = shown?.mCharType ?? eCHAR_TYPE.NONE;
        int waiting = shown?.WaitingRewards ?? 0;
        rewardButton.Interactable = m_Waiting.Active = waiting > 0;
        rewardPossibleCount.text = $"{waiting}";
    }

    public void OnClickReward() => CNetwork.Instance.GAME_REQ_LEVELUP_REWARD(golfer);
}
