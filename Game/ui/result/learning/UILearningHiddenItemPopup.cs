namespace Plumefrolic;

/// <summary>The reward for a hidden goal of a lesson.</summary>
public sealed class UILearningHiddenItemPopup : UIPopupBase
{
    const string CLOSE_CALLBACK = "CLOSE_CALLBACK", ITEM_INFO = "ITEM_INFO";

    public UI_RewardItem m_Item;
    public Q4Text m_ItemName;

    /// <summary>Only visible for gear.</summary>
    public Q4Text m_ItemGrade;

    Action? m_CallBack;

    internal static Metadata Bag(ITEM_INFO hiddenItem, Action? callback) =>
        new() { { CLOSE_CALLBACK, callback }, { ITEM_INFO, hiddenItem } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_CallBack = metadata?.Get<Action>(CLOSE_CALLBACK);
        if (metadata?.Get<ITEM_INFO>(ITEM_INFO) is not { } reward) return;
        m_Item.SetReward(reward);
        m_ItemName.text = m_Item.ItemName;
        m_ItemGrade.text = m_Item.ItemType == eITEM_TYPE.GEAR ? CTextData.GetText($"RANK_{(int)Items.GetItem(reward.itemId).rank}") : "";
    }

    public override void OnClose()
    {
        base.OnClose();
        (Action? callback, m_CallBack) = (m_CallBack, null);
        callback?.Invoke();
    }
}

public static class LearningResultWindows
{
    /// <summary>
    /// Creates the result screen of a lesson. It exists from the first hole on, because it stores the server's rewards as they arrive.
    /// </summary>
    public static UIRoundResultBase? ShowLearningResult(this UIWindowManager windows) =>
        CEngine.ShowPrefabUI(windows.GetRoot(UIWindowBase.EnumUIWindowType.menu), "UI_RoundResult_Learning", PathData.UI_PREFAB_PATH,
            setactive: true)?.Get<UIRoundResultBase>();

    public static UIPopupBase? ShowLearningHiddenPopup(this UIWindowManager windows, ITEM_INFO hiddenItem, Action? callback = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_LearningHidden", UILearningHiddenItemPopup.Bag(hiddenItem, callback));
}
