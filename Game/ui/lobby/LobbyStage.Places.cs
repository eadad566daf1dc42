using System.Numerics;

namespace Plumefrolic;

/// <content>
/// The positions of the figures in each menu, which the tables define as a share of half the view's width, a height, and a distance
/// relative to the camera's. The camera's own table is in metres.
/// </content>
sealed partial class LobbyStage
{
    static CCharacterPosition Places => CCharacterPosition.Instance;

    static float GetCameraDistance(eMENU_MODE menu) => -CZoom.Instance.ZoomOutPosition.GetValueOrDefault(menu).Z;

    /// <param name="isAlone">Whether the camera moves up and away for taller golfers.</param>
    static Spot GetSpot(eCHAR_TYPE golfer, eMENU_MODE menu, bool isAlone = true)
    {
        CZoom zoom = CZoom.Instance;
        return CreateSpot(menu, Places.GetPosition(golfer, menu),
            isAlone ? zoom.ZoomOutBias.GetValueOrDefault(golfer, Vector3.One) : Vector3.One,
            zoom.ZoomInBias.GetValueOrDefault(golfer, Vector3.One), zoom.ZoomStartBias.GetValueOrDefault(golfer, 1f));
    }

    static Spot GetCaddieSpot(eMENU_MODE menu) => CreateSpot(menu, Places.GetCaddiePosition(menu), Vector3.One, Vector3.One, 1f);

    static Spot CreateSpot(eMENU_MODE menu, Vector3 point, Vector3 outBias, Vector3 inBias, float startBias)
    {
        CZoom zoom = CZoom.Instance;
        Vector3 far = zoom.ZoomOutPosition.GetValueOrDefault(menu) / outBias, near = zoom.ZoomInPosition.GetValueOrDefault(menu) / inBias;
        float distance = point.Z - far.Z, height = far.Y - point.Y;
        return new Spot(point.X, distance, height - distance * MathF.Tan(zoom.GetUIScaledRotation(menu).X * MathF.PI / 180f), height)
        {
            Face = near.Y, MaxZoom = 1f - near.Z / far.Z,
            Start = Math.Clamp(zoom.ZoomStartOffset.GetValueOrDefault(menu, 1f) / startBias, 0f, 1f),
        };
    }

    /// <summary>The position of the golfer's caddie in a menu: its offset to the side, and its distance from the camera.</summary>
    static (float ViewX, float Distance) GetCaddiePlace(eMENU_MODE menu, bool isOtherPlayer = false)
    {
        Vector3 point = isOtherPlayer ? Places.GetOtherPlayerCaddiePosition(menu) : Places.GetCaddiePosition(menu);
        return (point.X, point.Z + GetCameraDistance(menu));
    }
}
