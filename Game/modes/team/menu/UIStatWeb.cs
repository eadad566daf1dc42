using System.Numerics;

namespace Plumefrolic;

/// <summary>Five stats as a web: the farther out, the better.</summary>
public sealed class UIStatWeb : Component
{
    const int CornerCount = 5;

    /// <summary>The distance from the web's centre to its outermost thread, as a fraction of the picture's size.</summary>
    const float OuterRadius = 0.433f;

    static readonly Vector2 Center = new(0.5f, 0.517f);

    /// <summary>Clockwise from the top.</summary>
    static readonly eABILITY_TYPE[] StatOrder =
        [eABILITY_TYPE.POWER, eABILITY_TYPE.IMPACT, eABILITY_TYPE.PUTT, eABILITY_TYPE.MENTAL, eABILITY_TYPE.CONTROL];

    public Polygon m_Web;

    /// <param name="stats">In whole points.</param>
    public void Show(IReadOnlyList<int> stats) => m_Web.Points = [.. StatOrder.Select((stat, corner) =>
    {
        float fraction = Math.Clamp((float)stats[(int)stat] / Math.Max(Golfers.GetCharacterStatMaxValue(stat), 1), 0f, 1f);
        (float sin, float cos) = MathF.SinCos(corner * MathF.Tau / CornerCount);
        return Center + new Vector2(sin, -cos) * (fraction * OuterRadius);
    })];
}
