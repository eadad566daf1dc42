namespace Plumefrolic;

/// <summary>A place at the end of a season, and its prize.</summary>
public sealed class UIMinigamePlacePrize : Component
{
    public Lettering m_Place;
    public Image m_Icon;
    public Q4Text m_Prize;

    public void SetUI(MinigameReward prize)
    {
        m_Place.Content = $"{prize.rewardRecordMin}";
        UIUtil.ShowItemIcon(prize.rewardType, prize.rewardID, m_Icon);
        m_Prize.text = $"{CUtil.GetItemName(prize.rewardType, prize.rewardID)} x{prize.rewardValue}";
    }
}
