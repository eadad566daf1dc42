using System.Numerics;

namespace Plumefrolic;

/// <content>The trophy next to the golfer. Only some menus show it.</content>
sealed partial class LobbyStage
{
    /// <summary>Whether the golfer's own trophy is shown.</summary>
    bool hasOwnPride;

    /// <summary>Where it stands, seen from the golfer, if the menu covers its usual place.</summary>
    Vector3? pridePositionOverride;

    /// <summary>
    /// Shows the trophy that the player has chosen for the golfer. It is on the other side in meetings, where the caddie stands in its
    /// usual place.
    /// </summary>
    /// <param name="trial">A trophy to show instead.</param>
    public void ShowPride(PrideModel? trial = null)
    {
        hasOwnPride = trial is null;
        PlacePride((trial ?? Prides.GetPrideModel(shownGolfer))?.id ?? 0, mirror: meetingPlayer is not null);
    }

    /// <summary>Updates the trophy when the server has sent the list, which may arrive after the player has changed the menu.</summary>
    public void RefreshPride()
    {
        if (hasOwnPride) ShowPride();
    }

    void PlacePride(int pride, bool mirror = false)
    {
        if (Prides.CreateMyPrideObject(pride, shownGolfer, mirror) is not { } trophy) return;
        trophy.Object.Active = golfer is { Object.Active: true };
        Vector3 point = golfer!.Transform.Position;
        Quaternion rotation = GetRotationToCamera(point, cameraPath.Far); // regardless of how the player has turned the golfer
        if (pridePositionOverride is { } positionOverride)
            point += Vector3.Transform(positionOverride - trophy.PrideModelObject!.Transform.LocalPosition, rotation);
        (trophy.Transform.Position, trophy.Transform.Rotation) = (point, rotation);
    }

    /// <summary>Shows the trophy next to the player's own golfer in a group.</summary>
    void PlacePrideBeside(CPlayerOutGame ownGolfer, eCHAR_TYPE type)
    {
        if (Prides.CreateMyPrideObject(Prides.GetPrideModel(type)?.id ?? 0, type, isMirrored: true) is not { } trophy) return;
        trophy.Object.Active = true;
        (trophy.Transform.Position, trophy.Transform.Rotation) = (ownGolfer.Transform.Position,
            GetRotationToCamera(ownGolfer.Transform.Position, cameraPath.Far));
    }

    void HidePride()
    {
        (hasOwnPride, pridePositionOverride) = (false, null);
        Prides.CurrentMyPrideObject?.Object.Active = false;
    }
}
