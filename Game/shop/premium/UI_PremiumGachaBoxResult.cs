using System.Collections;

namespace Plumefrolic;

/// <summary>The contents of a basket, each in a capsule that opens by itself.</summary>
public sealed class UI_PremiumGachaBoxResult : UIPopupBase
{
    const float ItemInterval = 0.08f;

    /// <summary>The first item is the template.</summary>
    public UIRect m_List;

    IReadOnlyList<ITEM_INFO> receivedItems = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        receivedItems = metadata?.Get<IReadOnlyList<ITEM_INFO>>("itemList") ?? [];
        StartRoutine(Open(UIUtil.ResizeChildren<UI_GachaItemEffect>(m_List, receivedItems.Count)));
    }

    IEnumerator Open(List<UI_GachaItemEffect> capsules)
    {
        for (int i = 0; i < capsules.Count; i++) capsules[i].SetUI(receivedItems[i]);
        foreach (UI_GachaItemEffect capsule in capsules)
        {
            yield return Wait.Seconds(ItemInterval);
            capsule.StartAni();
        }
    }

    public override void OnExit()
    {
        base.OnExit();
        Quests.StartCaddieGuide(receivedItems);
    }
}
