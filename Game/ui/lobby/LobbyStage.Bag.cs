using System.Numerics;

namespace Plumefrolic;

/// <content>A golfer at the left of the bag, with its driver in hand.</content>
sealed partial class LobbyStage
{
    static readonly Vector3 EyeAtBag = new(0f, 1.2f, -0.7f);

    const float AcrossBag = -0.66f;
    const float AwayFromBag = 3.8f;
    const float SightAtBag = 0.7f;
    const float ViewAtBag = 36f;

    /// <summary>From the eye up to the golfer's face.</summary>
    const float RiseAtBag = 0.25f;

    /// <summary>Degrees by which the golfer turns away, so that its driver is seen.</summary>
    const float TurnAtBag = 20f;

    public static void OpenBag(eCHAR_TYPE golfer)
    {
        LobbyStage stage = Enter(golfer);
        if (stage.shown != golfer || !stage.worn.SequenceEqual(Golfers.MakeDeckInfo(golfer).costume))
            stage.Show(golfer);
        stage.caddie?.Object.Active = false;
        stage.eye.FieldOfView = ViewAtBag;
        stage.nearness = 0f; // the golfer comes in from the side
        stage.eyeWay = (EyeAtBag, EyeAtBag + new Vector3(stage.Aside(AcrossBag, AwayFromBag, ViewAtBag), RiseAtBag, AwayFromBag));
        stage.Zoom(0f);
        stage.eye.Transform.LookAt(stage.tee.Point(EyeAtBag with { Y = SightAtBag, Z = EyeAtBag.Z + AwayFromBag }));
        (stage.golfer!.Transform.Position, stage.golfer.Transform.Rotation) =
            stage.At(new Vector3(stage.Aside(AcrossBag, AwayFromBag, ViewAtBag), 0f, EyeAtBag.Z + AwayFromBag), EyeAtBag);
        stage.TurnGolfer(TurnAtBag);
        stage.golfer.SetActive(true);
        stage.ShowDriver(golfer);
    }

    /// <summary>The club that the golfer plays with, and the glow that it has earned.</summary>
    void ShowDriver(eCHAR_TYPE type)
    {
        InventoryManager bag = Bag;
        ServerItemData driver = bag.GetHaveItem(bag.GetEquipServerIdx(type, ITEM_TYPE.WOOD));
        golfer!.LoadClub(bag.GetEquipResourceID(type, ITEM_TYPE.WOOD), bag.GetEquipColorID(type, ITEM_TYPE.WOOD),
            driver.GetClubEffectType(), driver.GetClubEffectLevel());
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_EQUIPMENT_APPEAR, crossfade: false, replay: true);
        golfer.HideAllClubs();
        golfer.RefreshClubHand(eCLUB_GROUP.CG_DRIVER, lefthand: true);
    }

    public void ShowGolfer(bool visible) => golfer?.SetActive(visible);
}
