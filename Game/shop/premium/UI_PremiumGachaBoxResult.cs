using System.Collections;

namespace Plumefrolic;

/// <summary>The contents of a basket, each in a capsule that opens by itself.</summary>
public sealed class UI_PremiumGachaBoxResult : UIPopupBase
{
    const float ItemInterval = 0.08f;

    /// <summary>The first item is the template.</summary>
    public UIRect m_List;

    IReadOnlyList<ITEM_INFO> won = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        won = metadata?.Get<IReadOnlyList<ITEM_INFO>>("itemList") ?? [];
        StartRoutine(Open(UIUtil.ResizeChildren<UI_GachaItemEffect>(m_List, won.Count)));
    }

    IEnumerator Open(List<UI_GachaItemEffect> things)
    {
        for (int i = 0; i < things.Count; i++) things[i].SetUI(won[i]);
        foreach (UI_GachaItemEffect thing in things)
        {
            yield return Wait.Seconds(ItemInterval);
            thing.StartAni();
        }
    }

    public override void OnExit()
    {
        base.OnExit();
        Quests.StartCaddieGuide(won);
    }
}
