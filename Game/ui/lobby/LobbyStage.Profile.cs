using System.Numerics;

namespace Plumefrolic;

/// <content>The golfer of a profile at the left. The stage of the menu behind is restored afterwards.</content>
sealed partial class LobbyStage
{
    static readonly Spot ProfileSpot = new(-0.56f, 3.9f, 0.66f);

    /// <summary>Further to the left, because the trophy needs room next to the page.</summary>
    const float AcrossWithPride = -0.64f;

    static readonly PLAYERANIMATION[] Turns =
    [
        PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTCLOTH, PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTHAIR, PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTBACK,
        PLAYERANIMATION.PA_LOBBY_MAIN_STAND,
    ];

    int nextTurn;
    PETANIMATION caddiePose;

    /// <summary>Shows any player's golfer and caddie in their current clothes.</summary>
    /// <param name="pride">The trophy to show; 0 for none.</param>
    public static void OpenProfile(PLAY_DECK_INFO deck, int pride)
    {
        float farther = 2f * CZoom.Instance.GetStature(deck.charType) - 1f;
        Spot spot = BelowTitle(ProfileSpot, deck.charType, fraction: 2f) with
        {
            Across = pride == 0 ? ProfileSpot.Across : AcrossWithPride,
            Away = ProfileSpot.Away * farther
        };
        Pose(deck, spot, (-0.88f, 3.5f * farther));
        Current!.PlacePride(pride);
    }

    /// <summary>Raises the camera's target for taller golfers, if there is text above the head.</summary>
    /// <param name="fraction">The factor between the additional height of the golfer and that of the target.</param>
    static Spot BelowTitle(Spot spot, eCHAR_TYPE golfer, float fraction) =>
        spot with { Sight = spot.Sight + fraction * FaceHeight * (CZoom.Instance.GetStature(golfer) - 1f) };

    /// <summary>Shows the golfer in the middle with its driver, for a photo.</summary>
    public static void OpenBooth(PLAY_DECK_INFO deck)
    {
        Pose(deck, SpotOf(deck.charType, eMENU_MODE.CHARACTER_SCREENSHOT), CaddieIn(eMENU_MODE.CHARACTER_SCREENSHOT));
        Current!.ShowDriver(deck.charType, speaks: true);
    }

    /// <summary>Replaces or removes the caddie in the photo. The golfer keeps its pose.</summary>
    public void ChangeCaddie(PLAY_DECK_INFO deck) => BringCaddie(deck, CaddieIn(eMENU_MODE.CHARACTER_SCREENSHOT));

    static void Pose(PLAY_DECK_INFO deck, Spot spot, (float Across, float Away) caddie)
    {
        LobbyStage stage = Enter(deck.charType);
        stage.Dress(deck);
        stage.golfer!.SetActive(true);
        stage.golfer.HideAllClubs();
        stage.Look(spot with { Face = FaceOf(deck.charType).Y }, Stand);
        Vector3 seen = stage.cameraPath.Far;
        (stage.golfer.Transform.Position, stage.golfer.Transform.Rotation) = stage.At(Stand, seen);
        stage.BringCaddie(deck, caddie);
    }

    void BringCaddie(PLAY_DECK_INFO deck, (float Across, float Away) place)
    {
        caddie?.SetActive(deck.caddie < eCADDIE_TYPE.MAX);
        if (deck.caddie >= eCADDIE_TYPE.MAX) return;
        DressCaddie(deck);
        PlaceCaddie(place);
    }

    void PlaceCaddie((float Across, float Away) place) =>
        (caddie!.Transform.Position, caddie.Transform.Rotation) = GetPlaceInView(place.Across, place.Away);

    /// <summary>Lets the golfer show its clothes, hair and back in turn, and then stand still again.</summary>
    public void ShowOff() => ShowOff(golfer!);

    void ShowOff(CPlayerOutGame who)
    {
        who.PlayAnimation(Turns[nextTurn], crossfade: true, replay: true);
        nextTurn = (nextTurn + 1) % Turns.Length;
    }

    /// <summary>Lets the caddie take its next pose, and start again after the last one.</summary>
    public void ShowOffCaddie()
    {
        const PETANIMATION Last = PETANIMATION.PA_SHOP_IDLE06_SUPPORT;
        caddiePose = caddiePose == Last ? PETANIMATION.PA_SHOP_STAND : caddiePose + 1;
        caddie?.PlayAnimation(caddiePose, forcePlayAni: true);
    }

    /// <summary>Lets the golfer take a pose for a photo.</summary>
    /// <param name="turn">The angle to the camera in degrees.</param>
    public void TakePose(PLAYERANIMATION animation, bool withClub, float turn, float aside)
    {
        if (withClub) ShowDriver(shown);
        (golfer!.Transform.Position, golfer.Transform.Rotation) = At(Stand.AddX(aside), cameraPath.Far);
        TurnGolfer(turn);
        golfer.PlayAnimation(animation, crossfade: false, replay: true);
        if (!withClub) golfer.HideAllClubs();
    }

    void Dress(PLAY_DECK_INFO deck)
    {
        (shown, greeter, worn, nextTurn) = (deck.charType, null, [], 0); // so that the next menu dresses its golfer again
        (int[] clothes, int[] colors, int hair) = Bag.GetCharacterCostumeID(deck.charType, deck.costume);
        (Vector3 point, Quaternion turn) = At(Stand);
        golfer = CPlayerManager.GenerateOutGamePlayer(null, deck.charType, clothes, point, Turn.ToEuler(turn), colors, hair);
        LookAtPlayer(golfer);
        golfer.SetCostumeAniSet(CCostumeData.Instance.GetCostumeThemeAniSetIdx(deck));
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR, crossfade: false, replay: true);
    }

    void DressCaddie(PLAY_DECK_INFO deck)
    {
        (caddieLook, caddiePose) = (null, PETANIMATION.PA_SHOP_STAND);
        caddie = CPetManager.GenerateOutGamePet(deck.caddie, bigPet: true);
        Clothe(caddie, deck);
    }

    static void Clothe(CPet caddie, PLAY_DECK_INFO deck)
    {
        for (eCADDIE_COSTUME part = eCADDIE_COSTUME.HEAD; part < eCADDIE_COSTUME.MAX; part++)
            if (CCaddieData.Instance.GetCaddieCostume(part, deck.caddieCostume[(int)part]) is { } costume)
                caddie.SetFashion(part, costume.fashionid, costume.colorid);
        caddie.SetState(PETSTATE.PS_SHOP);
        caddie.SetActive(true);
    }

    /// <summary>Hides all figures in their current state, including tried-on clothes and poses, so that others can use the stage.</summary>
    /// <returns>Restores the figures.</returns>
    public static Action Remember()
    {
        if (Current is not { golfer: { } golfer, caddie: { } caddie } stage) return static () => { };
        (bool isThere, bool isPetThere) = (golfer.Object.Active, caddie.Object.Active);
        (eCHAR_TYPE who, int[] clothes, PLAY_DECK_INFO? guest, int turn, CaddieLook? look) =
            (stage.shown, stage.worn, stage.greeter, stage.nextTurn, stage.caddieLook);
        (Vector3 eye, Quaternion sight, float view, (Vector3, Vector3) way, float near, float max) =
            (stage.eye.Transform.Position, stage.eye.Transform.Rotation, stage.view, stage.cameraPath, stage.zoomLevel, stage.nearest);
        (bool hasPride, Vector3? pride) = (stage.hasOwnPride || Prides.CurrentMyPrideObject is { Object.Active: true },
            stage.pridePositionOverride);
        golfer.SetActive(false);
        caddie.SetActive(false);
        (CPlayerOutGame otherGolfer, CPet otherCaddie) = (CPlayerManager.ReplaceOutGamePlayer(null), CPetManager.ReplaceOutGamePet(null));
        (stage.golfer, stage.caddie, stage.caddieLook) = (otherGolfer, otherCaddie, null);
        return () =>
        {
            if (stage == null) return;
            EffectDirector.Instance?.ClearRootEffectMaker(); // otherwise effects attached to the other golfer would be destroyed
            otherGolfer.Object.Destroy();
            otherCaddie.Object.Destroy();
            if (golfer == null) return; // another call has already removed the golfer
            (stage.golfer, stage.caddie) = (CPlayerManager.ReplaceOutGamePlayer(golfer), CPetManager.ReplaceOutGamePet(caddie));
            golfer.SetActive(isThere);
            caddie.SetActive(isPetThere);
            (stage.shown, stage.worn, stage.greeter, stage.nextTurn, stage.caddieLook) = (who, clothes, guest, turn, look);
            (stage.eye.Transform.Position, stage.eye.Transform.Rotation) = (eye, sight);
            (stage.cameraPath, stage.zoomLevel, stage.nearest) = (way, near, max);
            stage.SetFieldOfView(view);
            stage.PutPrideAway();
            stage.pridePositionOverride = pride;
            if (hasPride) stage.ShowPride();
        };
    }
}
