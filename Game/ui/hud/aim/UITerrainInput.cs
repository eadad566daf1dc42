namespace Plumefrolic;

/// <summary>Turns the aim with the arrow keys. Touches are handled by the current camera.</summary>
public sealed class UITerrainInput : UIGameBase
{
    const float KeyDegreesPerSecond = 12f;

    /// <summary>
    /// The seconds for which a key turns the aim in its first frame, whatever the frame's length, so that a short press allows fine
    /// adjustments.
    /// </summary>
    const float FirstTurn = 1f / 60f;

    bool turned;

    protected override void OnFrame()
    {
        float turn = SecondsOf(Key.Right) - SecondsOf(Key.Left);
        bool turns = turn != 0f && AcceptsKeys && Golfer is { MayAim: true, PlayerState: PLAYERSTATE.PS_AIM };
        if (turns) Eye.CurrentCam?.TurnAim(turn * KeyDegreesPerSecond);
        else if (turned) Eye.CurrentCam?.EndTurn();
        turned = turns;
    }

    /// <summary>The key may have been released within the frame.</summary>
    static float SecondsOf(Key key) => Input.Pressed(key) ? FirstTurn : Input.Held(key) ? Clock.Delta : 0f;

    /// <summary>Ends the aim's turn, because the swing can start while the key is still pressed.</summary>
    protected override void OnDisabled()
    {
        if (turned) Eye.CurrentCam?.EndTurn();
        turned = false;
    }
}
