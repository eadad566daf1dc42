using System.Globalization;

namespace Plumefrolic;

/// <summary>Tells which costumes the player had already, and the gold that came in their place. The purse holds it already.</summary>
public sealed class UI_RefundCostume : UIPopupBase
{
    public Q4Text mRefundGoldTotal;

    /// <summary>Holds the costumes; the first one is the pattern.</summary>
    public SceneObject mRefundCostumeParent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<RefundCostume> refunds = Items.RefundCostumes;
        List<UI_RefundCostumeList> rows = UIUtil.ResizeChildren<UI_RefundCostumeList>(mRefundCostumeParent.Transform, refunds.Count);
        for (int i = 0; i < refunds.Count; i++) rows[i].SetData(refunds[i]);
        mRefundGoldTotal.text = refunds.Sum(static refund => (long)refund.cost).ToString("N0", CultureInfo.InvariantCulture);
        refunds.Clear();
    }

    void OnClickClose() => OnClose();
}
