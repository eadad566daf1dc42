using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The eye of the round. It has one state at a time, each a way to look: at the whole hole, over the golfer's shoulder, after the ball.
/// Between two states it glides.
/// </summary>
public sealed class CameraManager : SingletonMono<CameraManager>
{
    public const string InitCamera = "InitCamera";
    public const string IntroCamera = "IntroCamera";
    public const string FixedCamera = "FixedCamera";
    public const string QuarterViewCamera = "QuarterViewCamera";
    public const string TempCamera = "TempCamera";

    const float GlideSeconds = 0.7f;

    readonly Dictionary<string, CameraBaseState> states = [];
    readonly FollowCamera follow = new();
    Camera eye = null!;
    CameraBaseState? state;
    CameraPose from;
    float glide = 1f;

    public Vector3 Position => eye.Transform.Position;

    public Vector3 Forward => eye.Transform.Forward;

    public Camera MainCamera => eye;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        eye = Object.Add<Camera>();
        states[InitCamera] = states[IntroCamera] = new Plumefrolic.IntroCamera();
        states[FixedCamera] = new Plumefrolic.FixedCamera();
        states[QuarterViewCamera] = new Plumefrolic.QuarterViewCamera();
        states[TempCamera] = new PortraitCamera();
    }

    public bool IsFixedCam() => state is Plumefrolic.FixedCamera;

    public bool IsQuarterViewCam() => state is Plumefrolic.QuarterViewCamera;

    /// <summary>Looks another way. Asked for the state that holds, it begins it anew.</summary>
    public void ChangeState(string name)
    {
        CameraBaseState next = states.GetValueOrDefault(name) ?? states[TempCamera];
        Enter(next, cut: state is null or Plumefrolic.IntroCamera || next is Plumefrolic.IntroCamera or PortraitCamera);
    }

    public void FollowBall() => Enter(follow, cut: false);

    public void EndFollow()
    {
        if (ReferenceEquals(state, follow)) Enter(states[FixedCamera], cut: true);
    }

    public void CatchUp()
    {
        if (ReferenceEquals(state, follow)) Enter(follow, cut: true);
    }

    void Enter(CameraBaseState next, bool cut)
    {
        from = new CameraPose(Position, Position + Forward * 10f, eye.FieldOfView);
        glide = cut ? 1f : 0f;
        state = next;
        state.Begin(from);
    }

    public void UpdateTime(float runtime)
    {
        if (state is null || CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        CameraPose pose = state.Look(golfer, runtime);
        if (glide < 1f)
        {
            glide = MathF.Min(1f, glide + runtime / GlideSeconds);
            pose = CameraPose.Between(from, pose, glide * glide * (3f - 2f * glide));
        }
        eye.Transform.Position = pose.Eye;
        eye.Transform.LookAt(pose.Target);
        eye.FieldOfView = pose.FieldOfView;
        Target.Instance?.UpdateTime(pose.Eye);
    }
}
