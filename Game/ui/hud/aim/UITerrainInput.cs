namespace Plumefrolic;

/// <summary>Turns the aim by the arrow keys; fingers reach it through the view of the moment.</summary>
public sealed class UITerrainInput : UIGameBase
{
    const float KeyDegreesPerSecond = 12f;

    bool turned;

    protected override void OnFrame()
    {
        float turn = (Input.Held(Key.Right) ? 1f : 0f) - (Input.Held(Key.Left) ? 1f : 0f);
        bool turns = turn != 0f && HearsKeys && Golfer is { MayAim: true, PlayerState: PLAYERSTATE.PS_AIM };
        if (turns) Eye.CurrentCam?.TurnAim(turn * KeyDegreesPerSecond * Clock.Delta);
        else if (turned) Eye.CurrentCam?.EndTurn();
        turned = turns;
    }

    /// <summary>The swing begins while the key is still down.</summary>
    protected override void OnDisabled()
    {
        if (turned) Eye.CurrentCam?.EndTurn();
        turned = false;
    }
}
