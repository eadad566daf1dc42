using System.Numerics;

namespace Plumefrolic;

/// <summary>Tells how far the last shot flew and ran, beside its way through the air.</summary>
public sealed class UIShotTailInfoUI : Component
{
    /// <summary>The board stands on the side of the screen where there is room for it.</summary>
    const float Beside = 130f, Above = 90f;

    public UIRect board;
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

    static string Distance(float metres) => $"{Units.GetDistance(metres):0.0}{Units.GetDistanceUnitString()}";

    protected override void OnLateFrame()
    {
        if (Quests.LastShot.Shot is not { } shot || UIManager.Instance is not { } manager) return;
        Vector3 place = manager.GetUIScreenPoint3D(shot.Lengths.Label, Rect);
        board.AnchoredPosition = new Vector2(place.X + (place.X > 0f ? -Beside : Beside), place.Y + Above);
    }
}
