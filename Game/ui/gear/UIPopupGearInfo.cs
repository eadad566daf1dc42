namespace Plumefrolic;

/// <summary>A closer look at a piece that is about to be worked on or used up.</summary>
public sealed class UIPopupGearInfo : UIPopupBase
{
    public UI_GearInfo m_GearInfo;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = Bag.GetHaveItem(metadata.Get("gearIndex", 0ul));
        eCHAR_TYPE golfer = Golfers.CurrentCharacter;
        if (gear != ServerItemData.NULL) m_GearInfo.Init(gear, golfer);
        else m_GearInfo.Init(Bag.GetDefault(golfer, metadata.Get("ITEM_TYPE", ITEM_TYPE.WOOD)), golfer);
    }
}
