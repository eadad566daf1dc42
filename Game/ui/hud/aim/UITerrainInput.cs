namespace Plumefrolic;

/// <summary>Turns the aim by the arrow keys; fingers reach it through the view of the moment.</summary>
public sealed class UITerrainInput : UIGameBase
{
    const float KeyDegreesPerSecond = 12f;

    /// <summary>
    /// Seconds for which a key turns at first, however long the frame is in which it came down: a mere touch aims finely.
    /// </summary>
    const float FirstTurn = 1f / 60f;

    bool turned;

    protected override void OnFrame()
    {
        float turn = SecondsOf(Key.Right) - SecondsOf(Key.Left);
        bool turns = turn != 0f && HearsKeys && Golfer is { MayAim: true, PlayerState: PLAYERSTATE.PS_AIM };
        if (turns) Eye.CurrentCam?.TurnAim(turn * KeyDegreesPerSecond);
        else if (turned) Eye.CurrentCam?.EndTurn();
        turned = turns;
    }

    /// <summary>It may have been let go again before the frame looks.</summary>
    static float SecondsOf(Key key) => Input.Pressed(key) ? FirstTurn : Input.Held(key) ? Clock.Delta : 0f;

    /// <summary>The swing begins while the key is still down.</summary>
    protected override void OnDisabled()
    {
        if (turned) Eye.CurrentCam?.EndTurn();
        turned = false;
    }
}
