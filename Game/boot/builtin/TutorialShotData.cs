using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A shot on the first hole, recorded from one of its tees into its first cup, in still air. If the hole changes, a test fails and prints
/// new rows for the table.
/// </summary>
public sealed class TutorialShotData
{
    [ExcelKey("TEE")] public int tee;
    [ExcelKey("CLUB")] public eCLUB_TYPE club;
    [ExcelKey("DISTANCE")] public float distance;
    [ExcelKey("Y_ANGLE")] public float yAngle;
    [ExcelKey("XZ_ANGLE")] public float xzAngle;
    [ExcelKey("SPEED")] public float speed;
    [ExcelKey("TOP_SPIN")] public float topSpin;
    [ExcelKey("SIDE_SPIN")] public float sideSpin;
    [ExcelKey("TARGET_X")] public float targetX;
    [ExcelKey("TARGET_Y")] public float targetY;
    [ExcelKey("TARGET_Z")] public float targetZ;

    public Strike Strike =>
        new(club, new ShotLaunch(distance, yAngle, xzAngle, speed, topSpin, sideSpin), new Vector3(targetX, targetY, targetZ))
        {
            Wind = new ShotWind(Vector3.UnitZ, 0f),
        };
}
