using System.Numerics;

namespace Plumefrolic;

/// <content>
/// The positions of the figures in each menu, which the tables define as a share of half the view's width, a height, and a distance
/// relative to the camera's. The camera's own table is in metres.
/// </content>
sealed partial class LobbyStage
{
    static CCharacterPosition Places => CCharacterPosition.Instance;

    static float DistanceIn(eMENU_MODE menu) => -CZoom.Instance.ZoomOutPosition.GetValueOrDefault(menu).Z;

    /// <param name="isAlone">Whether the camera moves up and away for taller golfers.</param>
    static Spot SpotOf(eCHAR_TYPE golfer, eMENU_MODE menu, bool isAlone = true)
    {
        CZoom zoom = CZoom.Instance;
        return Seen(menu, Places.GetPosition(golfer, menu), isAlone ? zoom.ZoomOutBias.GetValueOrDefault(golfer, Vector3.One) : Vector3.One,
            zoom.ZoomInBias.GetValueOrDefault(golfer, Vector3.One), zoom.ZoomStartBias.GetValueOrDefault(golfer, 1f));
    }

    static Spot SpotOfCaddie(eMENU_MODE menu) => Seen(menu, Places.GetCaddiePosition(menu), Vector3.One, Vector3.One, 1f);

    static Spot Seen(eMENU_MODE menu, Vector3 point, Vector3 outBias, Vector3 inBias, float startBias)
    {
        CZoom zoom = CZoom.Instance;
        Vector3 far = zoom.ZoomOutPosition.GetValueOrDefault(menu) / outBias, near = zoom.ZoomInPosition.GetValueOrDefault(menu) / inBias;
        float away = point.Z - far.Z, height = far.Y - point.Y;
        return new Spot(point.X, away, height - away * MathF.Tan(zoom.GetUIScaledRotation(menu).X * MathF.PI / 180f), height)
        {
            Face = near.Y, Nearest = 1f - near.Z / far.Z,
            Start = Math.Clamp(zoom.ZoomStartOffset.GetValueOrDefault(menu, 1f) / startBias, 0f, 1f),
        };
    }

    /// <summary>The position of the golfer's caddie in a menu: its offset to the side, and its distance from the camera.</summary>
    static (float Across, float Away) CaddieIn(eMENU_MODE menu, bool isOther = false)
    {
        Vector3 point = isOther ? Places.GetOtherPlayerCaddiePosition(menu) : Places.GetCaddiePosition(menu);
        return (point.X, point.Z + DistanceIn(menu));
    }
}
