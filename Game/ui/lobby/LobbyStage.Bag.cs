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

    /// <summary>
    /// Where the club stands that the player looks at: a share of half the picture's breadth, and metres behind the golfer.
    /// </summary>
    const float ClubAcross = -0.82f, ClubBehind = 0.2f;

    /// <summary>From its grip down to the floor.</summary>
    const float ClubHeight = 0.757f;

    /// <summary>A club lies along its own x axis. Its head is seen from the side.</summary>
    static readonly Quaternion Upright = Turn.FromEuler(0f, 55f, 0f) * Turn.FromEuler(0f, 0f, -90f);

    Transform? clubRoot;

    /// <summary>Where it stands on the floor; null while there is none.</summary>
    Vector3? StandingClub => clubRoot is { Object.Active: true, ChildCount: > 0 } ? clubRoot.Position - ClubHeight * Vector3.UnitY : null;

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
        stage.prideBefore = PrideAtBag;
        stage.ShowPride();
        stage.PlaceClub(EyeAtBag.Z + spot.Away + ClubBehind);
    }

    void PlaceClub(float away)
    {
        if (clubRoot is null)
        {
            clubRoot = new SceneObject("ClubRoot").Transform;
            clubRoot.SetParent(Transform);
        }
        (clubRoot.Position, Quaternion turn) = At(new Vector3(Aside(ClubAcross, away - EyeAtBag.Z, ViewAtBag), ClubHeight, away), EyeAtBag);
        clubRoot.Rotation = turn * Upright;
    }

    /// <summary>A club that the player looks at stands beside the golfer, who holds the wood that is worn.</summary>
    /// <param name="kind">What else there is in a bag doesn't stand anywhere.</param>
    public void ShowClub(ITEM_TYPE kind, ClubObject look)
    {
        CPlayerManager.DeleteOutGameClub();
        if (clubRoot is null || kind is < ITEM_TYPE.WOOD or > ITEM_TYPE.PUTTER) return;
        if (kind == ITEM_TYPE.WOOD && look.clubmeshtype == Bag.GetEquipResourceID(shown, ITEM_TYPE.WOOD)) return;
        CPlayerManager.GenerateOutGameClub(clubRoot, look);
        CPlayerManager.ShowOutGameClub((eCLUB_GROUP)kind, true);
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

    /// <summary>A golfer with a club stands still. Without one it moves and speaks once in a while.</summary>
    void PutDriverAway()
    {
        golfer!.HideAllClubs();
        if (golfer.IsPlayingAnimation(PLAYERANIMATION.PA_LOBBY_EQUIPMENT_APPEAR))
            golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false, replay: true);
    }

    public void ShowGolfer(bool visible)
    {
        golfer?.SetActive(visible);
        clubRoot?.Object.Active = visible;
        RenewPride();
    }
}
