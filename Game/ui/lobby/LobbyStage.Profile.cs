using System.Numerics;

namespace Plumefrolic;

/// <content>The golfer of a profile at the left. The stage of the menu behind is restored afterwards.</content>
sealed partial class LobbyStage
{
    static readonly Spot ProfileSpot = new(-0.56f, 3.9f, 0.66f);

    /// <summary>Further to the left, because the trophy needs room next to the page.</summary>
    const float ViewXWithPride = -0.64f;

    static readonly PLAYERANIMATION[] ShowOffAnimations =
    [
        PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTCLOTH, PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTHAIR, PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTBACK,
        PLAYERANIMATION.PA_LOBBY_MAIN_STAND,
    ];

    int showOffIndex;
    PETANIMATION caddiePose;

    /// <summary>Shows any player's golfer and caddie in their current clothes.</summary>
    /// <param name="pride">The trophy to show; 0 for none.</param>
    public static void OpenProfile(PLAY_DECK_INFO deck, int pride)
    {
        float distanceFactor = 2f * CZoom.Instance.GetStature(deck.charType) - 1f;
        Spot spot = RaiseTarget(ProfileSpot, deck.charType, factor: 2f) with
        {
            ViewX = pride == 0 ? ProfileSpot.ViewX : ViewXWithPride,
            Distance = ProfileSpot.Distance * distanceFactor
        };
        ShowPlayer(deck, spot, (-0.88f, 3.5f * distanceFactor));
        Current!.PlacePride(pride);
    }

    /// <summary>Raises the camera's target for taller golfers, if there is text above the head.</summary>
    /// <param name="factor">The factor between the additional height of the golfer and that of the target.</param>
    static Spot RaiseTarget(Spot spot, eCHAR_TYPE golfer, float factor) =>
        spot with { LookHeight = spot.LookHeight + factor * FaceHeight * (CZoom.Instance.GetStature(golfer) - 1f) };

    /// <summary>Shows the golfer in the middle with its driver, for a photo.</summary>
    public static void OpenPhotoBooth(PLAY_DECK_INFO deck)
    {
        ShowPlayer(deck, GetSpot(deck.charType, eMENU_MODE.CHARACTER_SCREENSHOT), GetCaddiePlace(eMENU_MODE.CHARACTER_SCREENSHOT));
        Current!.ShowDriver(deck.charType, speaks: true);
    }

    /// <summary>Replaces or removes the caddie in the photo. The golfer keeps its pose.</summary>
    public void ChangeCaddie(PLAY_DECK_INFO deck) => ShowOrHideCaddie(deck, GetCaddiePlace(eMENU_MODE.CHARACTER_SCREENSHOT));

    static void ShowPlayer(PLAY_DECK_INFO deck, Spot spot, (float ViewX, float Distance) caddiePlace)
    {
        LobbyStage stage = PrepareStage(deck.charType);
        stage.CreateGolfer(deck);
        stage.golfer!.SetActive(true);
        stage.golfer.HideAllClubs();
        stage.AimCamera(spot with { Face = GetFacePosition(deck.charType).Y }, GolferPosition);
        Vector3 cameraPosition = stage.cameraPath.Far;
        (stage.golfer.Transform.Position, stage.golfer.Transform.Rotation) = stage.GetPlaceOnTee(GolferPosition, cameraPosition);
        stage.ShowOrHideCaddie(deck, caddiePlace);
    }

    void ShowOrHideCaddie(PLAY_DECK_INFO deck, (float ViewX, float Distance) place)
    {
        caddie?.SetActive(deck.caddie < eCADDIE_TYPE.MAX);
        if (deck.caddie >= eCADDIE_TYPE.MAX) return;
        CreateCaddie(deck);
        PlaceCaddie(place);
    }

    void PlaceCaddie((float ViewX, float Distance) place) =>
        (caddie!.Transform.Position, caddie.Transform.Rotation) = GetPlaceInView(place.ViewX, place.Distance);

    /// <summary>Lets the golfer show its clothes, hair and back in turn, and then stand still again.</summary>
    public void ShowOff() => ShowOff(golfer!);

    void ShowOff(CPlayerOutGame golfer)
    {
        golfer.PlayAnimation(ShowOffAnimations[showOffIndex], crossfade: true, replay: true);
        showOffIndex = (showOffIndex + 1) % ShowOffAnimations.Length;
    }

    /// <summary>Lets the caddie take its next pose, and start again after the last one.</summary>
    public void ShowOffCaddie()
    {
        const PETANIMATION Last = PETANIMATION.PA_SHOP_IDLE06_SUPPORT;
        caddiePose = caddiePose == Last ? PETANIMATION.PA_SHOP_STAND : caddiePose + 1;
        caddie?.PlayAnimation(caddiePose, forcePlayAni: true);
    }

    /// <summary>Lets the golfer take a pose for a photo.</summary>
    /// <param name="degrees">The angle to the camera in degrees.</param>
    public void TakePose(PLAYERANIMATION animation, bool withClub, float degrees, float sideOffset)
    {
        if (withClub) ShowDriver(shownGolfer);
        (golfer!.Transform.Position, golfer.Transform.Rotation) = GetPlaceOnTee(GolferPosition.AddX(sideOffset), cameraPath.Far);
        TurnGolfer(degrees);
        golfer.PlayAnimation(animation, crossfade: false, replay: true);
        if (!withClub) golfer.HideAllClubs();
    }

    void CreateGolfer(PLAY_DECK_INFO deck)
    {
        // so that the next menu dresses its golfer again
        (shownGolfer, meetingPlayer, wornItems, showOffIndex) = (deck.charType, null, [], 0);
        (int[] clothes, int[] colors, int hair) = Inventory.GetCharacterCostumeID(deck.charType, deck.costume);
        (Vector3 point, Quaternion rotation) = GetPlaceOnTee(GolferPosition);
        golfer = CPlayerManager.GenerateOutGamePlayer(null, deck.charType, clothes, point, Turn.ToEuler(rotation), colors, hair);
        LookAtPlayer(golfer);
        golfer.SetCostumeAniSet(Costumes.GetCostumeThemeAniSetIdx(deck));
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR, crossfade: false, replay: true);
    }

    void CreateCaddie(PLAY_DECK_INFO deck)
    {
        (caddieLook, caddiePose) = (null, PETANIMATION.PA_SHOP_STAND);
        caddie = CPetManager.GenerateOutGamePet(deck.caddie, bigPet: true);
        ApplyClothes(caddie, deck);
    }

    static void ApplyClothes(CPet caddie, PLAY_DECK_INFO deck)
    {
        for (eCADDIE_COSTUME part = eCADDIE_COSTUME.HEAD; part < eCADDIE_COSTUME.MAX; part++)
            if (CCaddieData.Instance.GetCaddieCostume(part, deck.caddieCostume[(int)part]) is { } costume)
                caddie.SetFashion(part, costume.fashionid, costume.colorid);
        caddie.SetState(PETSTATE.PS_SHOP);
        caddie.SetActive(true);
    }

    /// <summary>Hides all figures in their current state, including tried-on clothes and poses, so that others can use the stage.</summary>
    /// <returns>Restores the figures.</returns>
    public static Action HideFigures()
    {
        if (Current is not { golfer: { } golfer, caddie: { } caddie } stage) return static () => { };
        (bool isGolferVisible, bool isCaddieVisible) = (golfer.Object.Active, caddie.Object.Active);
        (eCHAR_TYPE shownGolfer, int[] clothes, PLAY_DECK_INFO? meetingPlayer, int showOffIndex, CaddieLook? caddieLook) =
            (stage.shownGolfer, stage.wornItems, stage.meetingPlayer, stage.showOffIndex, stage.caddieLook);
        (Vector3 cameraPosition, Quaternion cameraRotation, float fieldOfView, (Vector3, Vector3) cameraPath, float zoomLevel,
            float maxZoom) =
            (stage.camera.Transform.Position, stage.camera.Transform.Rotation, stage.fieldOfView, stage.cameraPath, stage.zoomLevel,
                stage.maxZoom);
        (bool hasPride, Vector3? pridePosition) = (stage.hasOwnPride || Prides.CurrentMyPrideObject is { Object.Active: true },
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
            golfer.SetActive(isGolferVisible);
            caddie.SetActive(isCaddieVisible);
            (stage.shownGolfer, stage.wornItems, stage.meetingPlayer, stage.showOffIndex, stage.caddieLook) = (shownGolfer, clothes,
                meetingPlayer, showOffIndex, caddieLook);
            (stage.camera.Transform.Position, stage.camera.Transform.Rotation) = (cameraPosition, cameraRotation);
            (stage.cameraPath, stage.zoomLevel, stage.maxZoom) = (cameraPath, zoomLevel, maxZoom);
            stage.SetFieldOfView(fieldOfView);
            stage.HidePride();
            stage.pridePositionOverride = pridePosition;
            if (hasPride) stage.ShowPride();
        };
    }
}
