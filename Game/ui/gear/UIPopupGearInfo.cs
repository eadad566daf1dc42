namespace Plumefrolic;

/// <summary>A closer look at a piece that is about to be worked on or used up.</summary>
public sealed class UIPopupGearInfo : UIPopupBase
{
    public UI_GearInfo m_GearInfo;

    /// <summary>Beside it, a club can be seen from all sides.</summary>
    public SceneObject m_Film;

    GearFilm? film;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = Bag.GetHaveItem(metadata.Get("gearIndex", 0ul));
        eCHAR_TYPE golfer = Golfers.CurrentCharacter;
        ItemData item = gear != ServerItemData.NULL ? gear.itemInfo
            : Bag.GetDefault(golfer, metadata.Get("ITEM_TYPE", ITEM_TYPE.WOOD));
        if (gear != ServerItemData.NULL) m_GearInfo.Init(gear, golfer);
        else m_GearInfo.Init(item, golfer);
        m_Film.Active = item.type <= ITEM_TYPE.PUTTER;
        film?.Object.Destroy();
        film = m_Film.Active ? GearFilm.Make(item) : null;
    }

    public override void OnExit()
    {
        film?.Object.Destroy();
        film = null;
        base.OnExit();
    }
}
