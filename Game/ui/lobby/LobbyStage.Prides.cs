using System.Numerics;

namespace Plumefrolic;

/// <content>The trophy beside a golfer. Menus that don't ask for one have none.</content>
sealed partial class LobbyStage
{
    /// <summary>The golfer stands there with his own trophy, whichever that is.</summary>
    bool hasOwnPride;

    /// <summary>Where it stands, seen from the golfer, if the menu covers its usual place.</summary>
    Vector3? prideBefore;

    /// <summary>
    /// Shows the trophy that the player has put beside the golfer. Where players meet, the caddie stands on its usual side.
    /// </summary>
    /// <param name="trial">Stands there instead.</param>
    public void ShowPride(PrideModel? trial = null)
    {
        hasOwnPride = trial is null;
        PlacePride((trial ?? Prides.GetPrideModel(shown))?.id ?? 0, mirror: greeter is not null);
    }

    /// <summary>The server has told whose trophies there are. The player may have gone to another menu before that.</summary>
    public void RenewPride()
    {
        if (hasOwnPride) ShowPride();
    }

    void PlacePride(int pride, bool mirror = false)
    {
        if (Prides.CreateMyPrideObject(pride, shown, mirror) is not { } trophy) return;
        trophy.Object.Active = golfer is { Object.Active: true };
        Vector3 place = golfer!.Transform.Position;
        Quaternion turn = ToEye(place, eyeWay.Far); // the player may have turned the golfer
        if (prideBefore is { } stand) place += Vector3.Transform(stand - trophy.PrideModelObject!.Transform.LocalPosition, turn);
        (trophy.Transform.Position, trophy.Transform.Rotation) = (place, turn);
    }

    /// <summary>The player's own golfer stands there as one of several.</summary>
    void PlacePrideBeside(CPlayerOutGame own, eCHAR_TYPE type)
    {
        if (Prides.CreateMyPrideObject(Prides.GetPrideModel(type)?.id ?? 0, type, mirror: true) is not { } trophy) return;
        trophy.Object.Active = true;
        (trophy.Transform.Position, trophy.Transform.Rotation) = (own.Transform.Position, ToEye(own.Transform.Position, eyeWay.Far));
    }

    void PutPrideAway()
    {
        (hasOwnPride, prideBefore) = (false, null);
        Prides.CurrentMyPrideObject?.Object.Active = false;
    }
}
