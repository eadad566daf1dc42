namespace Plumefrolic;

/// <summary>Shows the details of a piece of gear that is about to be improved or used up.</summary>
public sealed class UIPopupGearInfo : UIPopupBase
{
    public UI_GearInfo m_GearInfo;

    /// <summary>Next to it, a club is shown in 3D.</summary>
    public SceneObject m_Film;

    SceneObject? film;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = Inventory.GetHaveItem(metadata.Get("gearIndex", 0ul));
        bool isOwned = gear != ServerItemData.NULL;
        ItemData item = isOwned ? gear.itemInfo
            : Inventory.GetDefaultItem(Golfers.CurrentCharacter, metadata.Get("ITEM_TYPE", ITEM_TYPE.WOOD));
        if (isOwned) m_GearInfo.Init(gear);
        else m_GearInfo.Init(item, Golfers.CurrentCharacter);
        m_Film.Active = item.type <= ITEM_TYPE.PUTTER;
        film?.Destroy();
        film = m_Film.Active ? GearFilm.Create(item)?.Object : null;
    }

    public override void OnExit()
    {
        film?.Destroy();
        base.OnExit();
    }
}
