namespace Plumefrolic;

/// <summary>A closer look at a piece that is about to be worked on or used up.</summary>
public sealed class UIPopupGearInfo : UIPopupBase
{
    public UI_GearInfo m_GearInfo;

    /// <summary>Beside it, a club can be seen from all sides.</summary>
    public SceneObject m_Film;

    SceneObject? film;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = Bag.GetHaveItem(metadata.Get("gearIndex", 0ul));
        bool isOwned = gear != ServerItemData.NULL;
        ItemData item = isOwned ? gear.itemInfo
            : Bag.GetDefault(Golfers.CurrentCharacter, metadata.Get("ITEM_TYPE", ITEM_TYPE.WOOD));
        if (isOwned) m_GearInfo.Init(gear);
        else m_GearInfo.Init(item, Golfers.CurrentCharacter);
        m_Film.Active = item.type <= ITEM_TYPE.PUTTER;
        film?.Destroy();
        film = m_Film.Active ? GearFilm.Make(item)?.Object : null;
    }

    public override void OnExit()
    {
        film?.Destroy();
        base.OnExit();
    }
}
