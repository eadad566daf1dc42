using System.Globalization;

namespace Plumefrolic;

/// <summary>A costume that came twice.</summary>
public sealed class UI_RefundCostumeList : Component
{
    public Image mRefundCostumeIcon;
    public Q4Text mRefundCostumeName;
    public Q4Text mRefundGold;

    public void SetData(RefundCostume refund)
    {
        UIUtil.ShowItemIcon(eITEM_TYPE.COSTUME, refund.costumeID, mRefundCostumeIcon);
        mRefundCostumeName.TextKey = Items.GetItem(refund.costumeID).name;
        mRefundGold.text = refund.cost.ToString("N0", CultureInfo.InvariantCulture);
    }
}
