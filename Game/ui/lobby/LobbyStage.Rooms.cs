using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <content>Menus that show a single golfer or caddie next to its details.</content>
sealed partial class LobbyStage
{
    /// <summary>A position in the view of such a menu.</summary>
    /// <param name="ViewX">A share of half the view's width; negative to the left.</param>
    /// <param name="Distance">The distance from the camera in metres.</param>
    /// <param name="LookHeight">The height at which the camera looks.</param>
    /// <param name="CameraHeight">The height of the camera itself.</param>
    readonly record struct Spot(float ViewX, float Distance, float LookHeight, float CameraHeight = 1.2f)
    {
        /// <summary>The height of the face towards which the camera can zoom.</summary>
        public float Face { get; init; } = FaceHeight;

        /// <summary>
        /// The largest share of the way to the face that the camera can zoom, and its start on this way: 1 is the far end.
        /// </summary>
        public float MaxZoom { get; init; } = LobbyStage.DefaultMaxZoom;

        public float Start { get; init; } = 1f;
    }

    const float RoomFieldOfView = 36f, CameraMoveSeconds = 0.25f;

    static readonly Vector3 CaddieFaceOffset = new(0f, 0.45f, 0f);

    /// <summary>Between the golfer and the pages. It hides no clothes.</summary>
    static readonly Vector3 CostumeBookPridePosition = new(-0.33f, 0f, -0.3f);

    /// <summary>Shows a golfer alone, in its current clothes.</summary>
    public static LobbyStage OpenRoom(eCHAR_TYPE golfer, eMENU_MODE menu)
    {
        LobbyStage stage = PrepareStage(golfer);
        stage.Show(golfer);
        stage.golfer!.SetActive(true);
        stage.golfer.HideAllClubs();
        stage.caddie!.SetActive(false);
        stage.AimCamera(GetSpot(golfer, menu), GolferPosition);
        stage.golfer.Transform.Rotation = stage.GetPlaceOnTee(GolferPosition, stage.cameraPath.Far).Rotation * Places.GetRotation(golfer,
            menu);
        if (menu == eMENU_MODE.COSTUME_BOOK) stage.pridePositionOverride = CostumeBookPridePosition;
        return stage;
    }

    public static LobbyStage OpenRoom(eCADDIE_TYPE caddie, eMENU_MODE menu)
    {
        LobbyStage stage = PrepareStage(Golfers.m_leaderCharacter);
        stage.golfer!.SetActive(false);
        stage.caddieLook = null;
        stage.ShowCaddie(caddie);
        stage.AimCamera(GetCaddieSpot(menu), CaddiePosition);
        stage.caddie!.Transform.Rotation = stage.GetPlaceOnTee(CaddiePosition,
            stage.cameraPath.Far).Rotation * Places.GetCaddieRotation(menu);
        return stage;
    }

    /// <summary>Shows the leader and its caddie next to the missions.</summary>
    public static void OpenMissions()
    {
        LobbyStage stage = OpenRoom(Golfers.m_leaderCharacter, eMENU_MODE.MISSION);
        if (Golfers.GetCaddieMatch(stage.shownGolfer) is var caddie && caddie >= eCADDIE_TYPE.MAX) return;
        stage.ShowCaddie(caddie);
        stage.PlaceCaddie(GetCaddiePlace(eMENU_MODE.MISSION));
    }

    /// <summary>Shows the stage without any figures, for menus that cover most of it.</summary>
    public static void OpenEmpty()
    {
        LobbyStage stage = PrepareStage(Golfers.m_leaderCharacter);
        stage.golfer!.SetActive(false);
        stage.caddie!.SetActive(false);
    }

    /// <summary>Moves the camera instead of the golfers, so that they keep their places for other menus.</summary>
    void AimCamera(Spot spot, Vector3 figurePosition)
    {
        SetFieldOfView(RoomFieldOfView);
        Vector3 cameraPosition = figurePosition + new Vector3(-GetSideOffset(spot.ViewX, spot.Distance, RoomFieldOfView), spot.CameraHeight,
            -spot.Distance);
        (cameraPath, maxZoom) = ((cameraPosition, figurePosition with { Y = spot.Face }), spot.MaxZoom);
        Zoom(1f - spot.Start - zoomLevel);
        camera.Transform.LookAt(
            tee.ToWorldPoint(Vector3.Lerp(cameraPosition, cameraPath.Near, zoomLevel * maxZoom) + new Vector3(0f,
                spot.LookHeight - spot.CameraHeight, spot.Distance)));
    }

    /// <summary>Moves the camera to the golfer's face, or back to its start in a menu, and turns the golfer towards the player.</summary>
    /// <param name="degrees">The final angle between the golfer and the player, in degrees.</param>
    public IEnumerator MoveCamera(eMENU_MODE menu, bool isNear, float degrees)
    {
        (eCHAR_TYPE golferType, Transform body) = (shownGolfer, golfer!.Transform);
        (float from, float to) = (zoomLevel, isNear ? 1f : 1f - GetSpot(shownGolfer, menu).Start);
        Quaternion startRotation = body.Rotation,
            endRotation = GetPlaceOnTee(GolferPosition, cameraPath.Far).Rotation * Places.GetRotation(shownGolfer, menu)
            * Turn.FromEuler(0f, degrees, 0f);
        for (float time = 0f; time < CameraMoveSeconds;)
        {
            yield return null;
            if (shownGolfer != golferType) yield break;
            time += Clock.Delta;
            float fraction = Math.Min(time / CameraMoveSeconds, 1f);
            Zoom(float.Lerp(from, to, fraction) - zoomLevel);
            body.Rotation = Quaternion.Slerp(startRotation, endRotation, fraction);
        }
    }

    /// <summary>A position in the view, and the rotation towards the camera.</summary>
    (Vector3 Position, Quaternion Rotation) GetPlaceInView(float viewX, float distance)
    {
        Vector3 cameraPosition = cameraPath.Far;
        return GetPlaceOnTee(new Vector3(cameraPosition.X + GetSideOffset(viewX, distance, RoomFieldOfView), 0f,
            cameraPosition.Z + distance), cameraPosition);
    }

    /// <summary>Makes the next menu dress the figures again after clothes have been tried on.</summary>
    public void ResetTryOn()
    {
        wornItems = [];
        caddieLook = null;
    }
}
