using System.Numerics;

namespace Plumefrolic;

/// <content>Two golfers who are about to meet: the player's own in the middle, later to the left, and the other one to the right.</content>
sealed partial class LobbyStage
{
    /// <summary>Metres behind the golfers, so that they don't hide them.</summary>
    const float CaddieBehind = 0.25f, CaddieBeside = 0.75f;

    static readonly Spot Alone = new(0f, 4f, 0.66f);
    static readonly Spot Facing = new(-0.5f, 4f, 0.66f);

    CPlayerOutGame? rival;
    CPet? rivalCaddie;

    public static LobbyStage OpenMatch(eCHAR_TYPE golfer)
    {
        LobbyStage stage = OpenRoom(golfer, Alone);
        stage.ShowCaddie(CharacterSlotManager.Instance.GetCaddieMatch(golfer));
        stage.ShowDriver(golfer);
        stage.golfer!.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR, crossfade: false, replay: true);
        stage.RemoveRival();
        return stage;
    }

    /// <summary>Makes room for somebody.</summary>
    public void StepAside() => Look(Facing, Stand, Face);

    /// <summary>Lets the other side enter.</summary>
    public void ShowRival(PLAY_DECK_INFO other)
    {
        RemoveRival();
        float apart = -2f * Facing.Across * Facing.Away * MathF.Tan(RoomView * MathF.PI / 360f) * eye.Aspect;
        Vector3 stand = Stand + new Vector3(apart, 0f, 0f), from = tee.InversePoint(eye.Transform.Position);
        (Vector3 place, Quaternion turn) = At(stand, from);
        Dictionary<ITEM_TYPE, short> clothes = other.GetEquipResourceID(), colors = other.GetEquipTextureID();
        rival = CPlayerManager.GenerateDummyPlayer(Transform, other.charType, [.. Parts.Select(part => (int)clothes[part])], place, Turn.ToEuler(turn),
            [.. Parts.Select(part => (int)colors.GetValueOrDefault(part))], other.GetEquipHairColorID());
        (rival.Transform.Position, rival.Transform.Rotation) = (place, turn);
        rival.LoadClub(clothes[ITEM_TYPE.WOOD], colors.GetValueOrDefault(ITEM_TYPE.WOOD));
        rival.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02, crossfade: false, replay: true);
        rival.HideAllClubs();
        rival.RefreshClubHand(eCLUB_GROUP.CG_DRIVER, lefthand: true);
        golfer!.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR, crossfade: true, replay: true);
        if (other.caddie >= eCADDIE_TYPE.MAX) return;
        rivalCaddie = CPetManager.GenerateOutGameMatchModePet(other.caddie, bigPet: false);
        rivalCaddie.SetState(PETSTATE.PS_SHOP);
        (rivalCaddie.Transform.Position, rivalCaddie.Transform.Rotation) =
            At(stand + new Vector3(CaddieBeside, 0f, CaddieBehind), from);
    }

    /// <summary>The next one who is looked for may be another.</summary>
    public void RemoveRival()
    {
        if (rival != null) rival!.Object.Destroy();
        if (rivalCaddie != null) rivalCaddie!.Object.Destroy();
        (rival, rivalCaddie) = (null, null);
    }
}
