namespace Plumefrolic;

/// <summary>A piece of clothing that the player has chosen or had made, and the way to try it on.</summary>
public sealed class UI_CostumeMakeResult : UIPopupBase
{
    public UI_RewardItem m_Costume;
    public Q4Text m_Name;

    ItemData costume;

    public void Show(ITEM_INFO newCostume)
    {
        m_Costume.SetReward(newCostume);
        m_Name.text = CUtil.GetItemName(eITEM_TYPE.COSTUME, newCostume.itemId);
        costume = Items.GetItem(newCostume.itemId);
        SoundManager.Instance?.PlayGameSE("SE_UI_reinforce_04", 1f);
    }

    public void OnClickTryOn()
    {
        OnClose();
        Windows.TryOn(costume);
    }
}
