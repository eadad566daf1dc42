using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The ball's position relative to the feet for each golfer and club. The swing animations are made for exactly this position.
/// </summary>
public sealed class GolferStance : Singleton<GolferStance>
{
    static readonly Vector3 DefaultBallPosition = new(-0.1f, 0f, 0.65f);

    readonly Dictionary<(eCHAR_TYPE, eCLUB_GROUP), Vector3> ballPositions = [];

    sealed class Row
    {
        [ExcelKey("CHARACTER")] public eCHAR_TYPE Character;
        [ExcelKey("CLUB")] public eCLUB_GROUP Club;
        [ExcelKey("BALL")] public Vector3 Ball;
    }

    protected override void OnInstance()
    {
        foreach (Row row in BinaryParser.StartLoadData<Row>("STANCE_TABLE_data")) ballPositions[(row.Character, row.Club)] = row.Ball;
    }

    /// <summary>In metres: to the golfer's right, up, and ahead of the toes.</summary>
    public Vector3 GetBallPosition(eCHAR_TYPE character, eCLUB_GROUP club) =>
        ballPositions.GetValueOrDefault((character, club), DefaultBallPosition);
}
