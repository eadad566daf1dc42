using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows how far the last shot flew and rolled, beside its trail.</summary>
public sealed class UIShotTailInfoUI : Component
{
    const float Lean = 30f * CConst.D2R;

    public UIRect board;

    /// <summary>Connects the trail to the board, which keeps clear of the text at the aim.</summary>
    public UIRect line;

    public Q4Text clubText;
    public Q4Text carryText;
    public Q4Text runText;

    protected override void OnEnabled()
    {
        if (Quests.LastShot.Shot is not { } shot) return;
        clubText.Content = CConst.CLUBTYPEUISHORTSTRING[(int)shot.Club];
        carryText.Content = Distance(shot.Lengths.Carry);
        runText.Content = Distance(shot.Lengths.Run);
        OnLateFrame();
    }

    static string Distance(float metres) => Units.GetDistanceString(metres, "0.0");

    protected override void OnLateFrame()
    {
        if (Quests.LastShot.Shot is not { } shot || UIManager.Instance is not { } manager) return;
        Vector3 point = manager.GetUIScreenPoint3D(shot.Lengths.Label, Rect);
        (Vector2 foot, float side) = (new Vector2(point.X, point.Y), point.X < 0f ? -1f : 1f);
        Vector2 head = foot + new Vector2(side * MathF.Cos(Lean), MathF.Sin(Lean)) * line.Size.X;
        (line.AnchoredPosition, line.LocalRotation) = ((foot + head) / 2f, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * Lean));
        float farthest = (Rect.Size.X - board.Size.X) / 2f;
        board.AnchoredPosition = head with { X = Math.Clamp(head.X + side * board.Size.X / 2f, -farthest, farthest) };
    }
}
