namespace pv;

/// <summary>
/// Constants for flight, bounce, roll and cup. The shortened values of pi and the angle factors must stay, because stored rounds were
/// calculated with them.
/// </summary>
public static partial class CConst
{
    public const bool PHYSICS_TEST = false;
    public const float D2R = 0.0174533f;
    public const float R2D = 57.2958f;
    public const float PI = 3.14159f;

    public const float T_UNIT_SEC = 0.1f;
    public const float T_UNIT_GREEN_SEC = 0.005f;
    public const float S_UNIT_SEC = 0.005f;
    public const float PHYSICS_UPDATERATIO = 40f;
    public const int BALL_TRACE_LENGTH = 10000;
    public const int BALL_BOUND_TRACE_LENGTH = 128;
    public const float DEFAULT_TEMPERATURE = 18f;
    public const float DEFAULT_HUMIDITY = 60f;
    public const float HOLE_DEPTH = 0.224f;
    public const float HOLE_RADIUS = 0.096f;
    public const float HOLE_RADIUS_INNER = 0.091f;
    public const float HOLE_RADIUS_OUTER = 0.126f;
    public const float HOLE_RADIUS_ARTIFITIALPHYSICS = 0.126f;
    public const float HOLE_DIFFICULTY_HIGHSPEED = 1.1f;
    public const float HOLE_DIFFICULTY_LOWSPEED = 2.2f;
    public const float BALL_RADIUS_PHYSICS = 0.021336f;
    public const float BALL_RADIUS = 0.042672f;
    public const float BALL_SURFACE = 0.0013267f;
    public const float BALL_WEIGHT = 0.05f;
    public const float GRAVITY_ACCELLATION = 9.8e-6f;
    public const float FLY_WIND_ACCELEFFECT = 3.9e-8f;
    public const float FLY_WIND_SPINEFFECT = 1.5f;
    public const float FLY_SPIN_REDUCE = 0.0015f;
    public const float ROLL_FRICTION_EFFECT = 1f;
    public const float ROLL_GRAVITY_EFFECT_ON_GREEN = 0.64f;
    public const float ROLL_GRAVITY_EFFECT_EXCEPT_GREEN = 0.16f;
    public const float ROLL_GRAVITY_EFFECT_ON_SLIDE = 3f;
    public const float ROLL_SPIN_EFFECT = 1e-9f;
    public const float ROLL_SPIN_CHANGE = 0.74f;
    public const float ROLL_SPIN_CHANGE_GREEN = 0.985f;
    public const float BOUND_FIRSTBOUND_EFFECTH = 0.8f;
    public const float BOUND_FIRSTBOUND_EFFECTV = 0.7f;
    public const float BOUND_SPIN_EFFECT = 0.000167f;
    public const float BOUND_SPIN_CHANGE = 0.5f;
    public const float MAX_BOUND_NORMAL = 0.3f;
    public const float MIN_BOUND_VELOCITY = 0.00012f;
    public const float MIN_BOUND_TOFLY_VELOCITY = 0.0006f;
    public const float MIN_BOUND_DEGREE = 10f;
    public const float MAX_STOP_VELOCITY = 8e-5f;
    public const float MAX_STOP_ACCELLATION = 4e-6f;
    public const float MIN_STOP_NORMAL = 0.2f;
}
