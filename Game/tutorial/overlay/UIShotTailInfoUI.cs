using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows how far the last shot flew and rolled, beside its trail.</summary>
public sealed class UIShotTailInfoUI : Component
{
    const float LineAngle = 30f * CConst.D2R;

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
        carryText.Content = FormatDistance(shot.Lengths.Carry);
        runText.Content = FormatDistance(shot.Lengths.Run);
        OnLateFrame();
    }

    static string FormatDistance(float metres) => DistanceUnits.GetDistanceString(metres, "0.0");

    protected override void OnLateFrame()
    {
        if (Quests.LastShot.Shot is not { } shot || UIManager.Instance is not { } manager) return;
        Vector3 point = manager.GetUIScreenPoint3D(shot.Lengths.LabelPosition, Rect);
        (Vector2 lineStart, float sideSign) = (new Vector2(point.X, point.Y), point.X < 0f ? -1f : 1f);
        Vector2 lineEnd = lineStart + new Vector2(sideSign * MathF.Cos(LineAngle), MathF.Sin(LineAngle)) * line.Size.X;
        (line.AnchoredPosition, line.LocalRotation) = ((lineStart + lineEnd) / 2f,
            Quaternion.CreateFromAxisAngle(Vector3.UnitZ, sideSign * LineAngle));
        float maxX = (Rect.Size.X - board.Size.X) / 2f;
        board.AnchoredPosition = lineEnd with { X = Math.Clamp(lineEnd.X + sideSign * board.Size.X / 2f, -maxX, maxX) };
    }
}
