using System.Globalization;

namespace Plumefrolic;

/// <summary>Shows which costumes the player already had, and pays the gold for them.</summary>
public sealed class UI_RefundCostume : UIPopupBase
{
    public Q4Text mRefundGoldTotal;

    /// <summary>The parent of the costumes; its first child is the template.</summary>
    public SceneObject mRefundCostumeParent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<RefundCostume> refunds = Items.RefundCostumes;
        List<UI_RefundCostumeList> rows = UIUtil.ResizeChildren<UI_RefundCostumeList>(mRefundCostumeParent.Transform, refunds.Count);
        for (int i = 0; i < refunds.Count; i++) rows[i].SetData(refunds[i]);
        int total = refunds.Sum(static refund => refund.cost);
        mRefundGoldTotal.text = total.ToString("N0", CultureInfo.InvariantCulture);
        refunds.Clear();
        Account.AddMoney(eITEM_TYPE.GOLD, (uint)total);
    }

    void OnClickClose() => OnClose();
}
