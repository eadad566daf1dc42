namespace Plumefrolic;

/// <summary>Asks before gear is taken apart, which yields several kinds of parts.</summary>
public sealed class UI_GearSellConfirm : GearSellConfirmPopup
{
    public UIRect m_Gains;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        UI_RewardItem.ShowAll(m_Gains,
            UI_GearSell.SumUp((metadata?.Get<IReadOnlyList<GearDestroyData>>("DESTROY_LIST") ?? [])
                .SelectMany(static row => row.ReturnedItems)));
    }
}
