namespace Plumefrolic;

/// <summary>Turns the aim with the arrow keys. Touches are handled by the current camera.</summary>
public sealed class UITerrainInput : UIGameBase
{
    const float KeyDegreesPerSecond = 12f;

    /// <summary>
    /// The seconds for which a key turns the aim in its first frame, whatever the frame's length, so that a short press allows fine
    /// adjustments.
    /// </summary>
    const float FirstFrameSeconds = 1f / 60f;

    bool wasTurning;

    protected override void OnFrame()
    {
        float turnSeconds = GetHeldSeconds(Key.Right) - GetHeldSeconds(Key.Left);
        bool isTurning = turnSeconds != 0f && AcceptsKeys && Golfer is { CanAim: true, PlayerState: PLAYERSTATE.PS_AIM };
        if (isTurning) RoundCamera.CurrentCam?.TurnAim(turnSeconds * KeyDegreesPerSecond);
        else if (wasTurning) RoundCamera.CurrentCam?.ReleaseAim();
        wasTurning = isTurning;
    }

    /// <summary>The key may have been released within the frame.</summary>
    static float GetHeldSeconds(Key key) => Input.Pressed(key) ? FirstFrameSeconds : Input.Held(key) ? Clock.Delta : 0f;

    /// <summary>Ends the aim's turn, because the swing can start while the key is still pressed.</summary>
    protected override void OnDisabled()
    {
        if (wasTurning) RoundCamera.CurrentCam?.ReleaseAim();
        wasTurning = false;
    }
}
