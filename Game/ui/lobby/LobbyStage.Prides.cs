namespace Plumefrolic;

/// <content>The trophy beside a golfer. Menus that don't ask for one have none.</content>
sealed partial class LobbyStage
{
    /// <summary>Shows the trophy that the player has put beside the golfer. Where players meet, the caddie stands on its usual side.</summary>
    /// <param name="trial">Stands there instead.</param>
    public void ShowPride(PrideModel? trial = null) => PlacePride((trial ?? Prides.GetPrideModel(shown))?.id ?? 0, mirror: greeter is not null);

    void PlacePride(int pride, bool mirror = false)
    {
        if (Prides.CreateMyPrideObject(pride, shown, mirror) is not { } trophy) return;
        trophy.Object.Active = golfer is { Object.Active: true };
        (trophy.Transform.Position, trophy.Transform.Rotation) = At(Stand, eyeWay.Far); // not by the golfer, whom the player may have turned
    }

    static void PutPrideAway() => Prides.CurrentMyPrideObject?.Object.Active = false;
}
