using System.Numerics;

namespace Plumefrolic;

/// <content>A golfer at the left of the bag, with its driver in hand.</content>
sealed partial class LobbyStage
{
    static readonly Vector3 EyeAtBag = new(0f, 1.2f, -0.7f);

    const float ViewAtBag = 36f;

    /// <summary>From the eye up to the golfer's face.</summary>
    const float RiseAtBag = 0.25f;

    /// <summary>Before the foot that has no driver beside it. Farther aside, the worn gear or the list would cover a trophy.</summary>
    static readonly Vector3 PrideAtBag = new(0.19f, 0f, 0.26f);

    /// <param name="speaks">The bag has just been opened. Nobody comments on each piece that he puts on.</param>
    public static void OpenBag(eCHAR_TYPE golfer, bool speaks = false)
    {
        LobbyStage stage = Enter(golfer);
        if (stage.shown != golfer || !stage.worn.SequenceEqual(Golfers.MakeDeckInfo(golfer).costume))
            stage.Show(golfer);
        Spot spot = SpotOf(golfer, eMENU_MODE.GEAR, isAlone: false);
        Vector3 place = new(stage.Aside(spot.Across, spot.Away, ViewAtBag), 0f, EyeAtBag.Z + spot.Away);
        stage.caddie?.Object.Active = false;
        stage.SetView(ViewAtBag);
        (stage.nearness, stage.nearest) = (0f, spot.Nearest); // the golfer comes in from the side
        stage.eyeWay = (EyeAtBag, place with { Y = EyeAtBag.Y + RiseAtBag });
        stage.Zoom(0f);
        stage.eye.Transform.LookAt(stage.tee.Point(EyeAtBag with { Y = spot.Sight, Z = place.Z }));
        (stage.golfer!.Transform.Position, stage.golfer.Transform.Rotation) = stage.At(place, EyeAtBag);
        stage.golfer.Transform.Rotation *= Places.GetRotation(golfer, eMENU_MODE.GEAR); // so that its driver is seen
        stage.golfer.SetActive(true);
        stage.ShowDriver(golfer, speaks);
        stage.ShowPride();
    }

    /// <summary>The club that the golfer plays with, and the glow that it has earned.</summary>
    void ShowDriver(eCHAR_TYPE type, bool speaks = false)
    {
        InventoryManager bag = Bag;
        ServerItemData driver = bag.GetHaveItem(bag.GetEquipServerIdx(type, ITEM_TYPE.WOOD));
        golfer!.LoadClub(bag.GetEquipResourceID(type, ITEM_TYPE.WOOD), bag.GetEquipColorID(type, ITEM_TYPE.WOOD),
            driver.GetClubEffectType(), driver.GetClubEffectLevel());
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_EQUIPMENT_APPEAR, crossfade: false, replay: true, skipvoice: !speaks);
        golfer.HideAllClubs();
        golfer.RefreshClubHand(eCLUB_GROUP.CG_DRIVER, lefthand: true);
    }

    /// <summary>Whoever has held a club stands still with it. Without one it moves and speaks once in a while.</summary>
    void PutDriverAway()
    {
        golfer!.HideAllClubs();
        if (golfer.IsPlayingAnimation(PLAYERANIMATION.PA_LOBBY_EQUIPMENT_APPEAR))
            golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false, replay: true);
    }

    public void ShowGolfer(bool visible)
    {
        golfer?.SetActive(visible);
        RenewPride();
    }
}
