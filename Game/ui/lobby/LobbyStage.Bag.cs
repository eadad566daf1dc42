using System.Numerics;

namespace Plumefrolic;

/// <content>The golfer to the left of the bag menu, with its driver.</content>
sealed partial class LobbyStage
{
    static readonly Vector3 BagCameraPosition = new(0f, 1.2f, -0.7f);

    const float BagFieldOfView = 36f;

    /// <summary>The height from the camera to the golfer's face.</summary>
    const float FaceAboveBagCamera = 0.25f;

    /// <summary>Next to the foot without the driver. Further to the side, the worn gear or the list would cover a trophy.</summary>
    static readonly Vector3 BagPridePosition = new(0.19f, 0f, 0.26f);

    /// <summary>The position of the selected club: a share of half the view's width, and metres behind the golfer.</summary>
    const float ClubViewX = -0.82f, ClubDistanceBehindGolfer = 0.2f;

    /// <summary>The height from the floor to its grip.</summary>
    const float ClubHeight = 0.757f;

    /// <summary>Turns a club, which lies along its x axis, so that it stands upright and its head is seen from the side.</summary>
    static readonly Quaternion UprightClubRotation = Turn.FromEuler(0f, 55f, 0f) * Turn.FromEuler(0f, 0f, -90f);

    Transform? clubRoot;

    /// <summary>The position on the floor; null if there is no club.</summary>
    Vector3? ClubFloorPosition =>
        clubRoot is { Object.Active: true, ChildCount: > 0 } ? clubRoot.Position - ClubHeight * Vector3.UnitY : null;

    /// <param name="speaks">Whether the golfer says something, as when the bag opens. Otherwise it would comment on every change of
    /// gear.</param>
    public static void OpenBag(eCHAR_TYPE golfer, bool speaks = false)
    {
        LobbyStage stage = PrepareStage(golfer);
        if (stage.shownGolfer != golfer || !stage.wornItems.SequenceEqual(Golfers.MakeDeckInfo(golfer).costume))
            stage.Show(golfer);
        Spot spot = GetSpot(golfer, eMENU_MODE.GEAR, isAlone: false);
        Vector3 point = new(stage.GetSideOffset(spot.ViewX, spot.Distance, BagFieldOfView), 0f, BagCameraPosition.Z + spot.Distance);
        stage.caddie?.Object.Active = false;
        stage.SetFieldOfView(BagFieldOfView);
        (stage.zoomLevel, stage.maxZoom) = (0f, spot.MaxZoom); // the golfer comes in from the side
        stage.cameraPath = (BagCameraPosition, point with { Y = BagCameraPosition.Y + FaceAboveBagCamera });
        stage.Zoom(0f);
        stage.camera.Transform.LookAt(stage.tee.ToWorldPoint(BagCameraPosition with { Y = spot.LookHeight, Z = point.Z }));
        (stage.golfer!.Transform.Position, stage.golfer.Transform.Rotation) = stage.GetPlaceOnTee(point, BagCameraPosition);
        stage.golfer.Transform.Rotation *= Places.GetRotation(golfer, eMENU_MODE.GEAR); // makes its driver visible
        stage.golfer.SetActive(true);
        stage.ShowDriver(golfer, speaks);
        stage.pridePositionOverride = BagPridePosition;
        stage.ShowPride();
        stage.PlaceClub(BagCameraPosition.Z + spot.Distance + ClubDistanceBehindGolfer);
    }

    void PlaceClub(float z)
    {
        if (clubRoot is null)
        {
            clubRoot = new SceneObject("ClubRoot").Transform;
            clubRoot.SetParent(Transform);
        }
        (clubRoot.Position, Quaternion rotation) = GetPlaceOnTee(
            new Vector3(GetSideOffset(ClubViewX, z - BagCameraPosition.Z, BagFieldOfView), ClubHeight, z), BagCameraPosition);
        clubRoot.Rotation = rotation * UprightClubRotation;
    }

    /// <summary>Shows the selected club standing next to the golfer, unless it is the wood that the golfer already holds.</summary>
    /// <param name="kind">Gear that isn't a club isn't shown.</param>
    public void ShowClub(ITEM_TYPE kind, ClubObject club)
    {
        CPlayerManager.DeleteOutGameClub();
        if (clubRoot is null || kind is < ITEM_TYPE.WOOD or > ITEM_TYPE.PUTTER) return;
        if (kind == ITEM_TYPE.WOOD && club.clubmeshtype == Inventory.GetEquipResourceID(shownGolfer, ITEM_TYPE.WOOD)) return;
        CPlayerManager.GenerateOutGameClub(clubRoot, club);
        CPlayerManager.ShowOutGameClub((eCLUB_GROUP)kind, true);
    }

    /// <summary>Gives the golfer its own driver, with the glow for its level.</summary>
    void ShowDriver(eCHAR_TYPE type, bool speaks = false)
    {
        InventoryManager bag = Inventory;
        ServerItemData driver = bag.GetHaveItem(bag.GetEquipServerIdx(type, ITEM_TYPE.WOOD));
        golfer!.LoadClub(bag.GetEquipResourceID(type, ITEM_TYPE.WOOD), bag.GetEquipColorID(type, ITEM_TYPE.WOOD),
            driver.GetClubEffectType(), driver.GetClubEffectLevel());
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_EQUIPMENT_APPEAR, crossfade: false, replay: true, skipvoice: !speaks);
        golfer.HideAllClubs();
        golfer.RefreshClubHand(eCLUB_GROUP.CG_DRIVER, lefthand: true);
    }

    /// <summary>Without a club, the golfer moves and speaks now and then, while it stands still with one.</summary>
    void HideDriver()
    {
        golfer!.HideAllClubs();
        if (golfer.IsPlayingAnimation(PLAYERANIMATION.PA_LOBBY_EQUIPMENT_APPEAR))
            golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false, replay: true);
    }

    public void ShowGolfer(bool isVisible)
    {
        golfer?.SetActive(isVisible);
        clubRoot?.Object.Active = isVisible;
        RefreshPride();
    }
}
