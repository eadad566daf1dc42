using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Lets the course behind a golfer blur while the golfer is looked at, if the player wants to see what is far away so. Whoever aims or
/// follows a ball sees all of the course sharply. What a break has taken from the picture comes back after the round.
/// </summary>
public sealed class PostProcessingController : Component
{
    Camera _camera;

    static bool EnableDepthOfField => Eye.IsPortrait || CameraDirection.Instance is { IsGolferLookedAt: true };

    protected override void OnCreated() => _camera = Object.Get<Camera>()!;

    protected override void OnDestroyed() => PictureEffects.Enabled = true;

    protected override void OnLateFrame() =>
        _camera.Focus = EnableDepthOfField && CPlayerManager.CurPlayerInstance()?.GetPlayerGlassTransform() is { } head
            ? Vector3.Distance(_camera.Transform.Position, head.Position) : 0f;
}
