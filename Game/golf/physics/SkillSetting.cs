/*
 * Holds the numbers that tune the skills as public fields, so that a component placed in a scene
 * can carry different ones. Code reaches them through `Instance`, which looks for such a component
 * on first use, creates one with the defaults if there is none, and caches the result. `OnCreated`
 * keeps the component's object across scene changes, so its values stay in force in later scenes
 * too.
 */
namespace Plumefrolic;

/// <summary>
/// The tuning values of all skills that affect the ball's path, in metres, seconds, metres per millisecond, degrees and rpm. A scene can
/// have its own values, which replace the defaults below.
/// </summary>
public sealed class SkillSetting : Component
{
    static SkillSetting? instance;

    public float DUCKDRAKE_MAXWATERBOUND = 13f;

    public float BLACKHOLE_SCALE = 5.25f;
    public float BLACKHOLE_GRAVITYEFFECT = 0.68f;
    public float BLACKHOLE_VELOCITYEFFECT = 0.0015f;

    /// <summary>
    /// The appearance runs from 0.1 s to 2.6 s, which is 2.5 s, and the camera's return at 2.1 s
    /// falls inside it. Keep that order when changing one of them.
    /// </summary>
    public float BUBBLESHOT_APPEARSTARTTIME = 0.1f;
    public float BUBBLESHOT_CAMERABACKTIME = 2.1f;
    public float BUBBLESHOT_APPEARENDTIME = 2.6f;
    public float BUBBLESHOT_LOOPTIME = 2f;
    public float BUBBLESHOT_CAMERAANGLE = 150f;
    public float BUBBLESHOT_CAMERADIST = 20f;
    public float BUBBLESHOT_CAMERAHEIGHT = 18f;
    public float BUBBLESHOT_RADIUS = 3f;
    /// <summary>
    /// This can't be a speed in metres per millisecond, as 0.3 would be 300 m/s; the same goes for
    /// the other SPEEDCHANGE values.
    /// </summary>
    public float BUBBLESHOT_SPEEDCHANGE = 0.3f;
    public float BUBBLESHOT_PRESTARTTIME = 1.5f;

    public float JELLYSHOT_RADIUS = 3.3f;
    public float JELLYSHOT_HEIGHT = 2.6f;
    public float JELLYSHOT_UPSPEEDCHANGE = 0.6f;
    public float JELLYSHOT_SIDESPEEDCHANGE = 0.3f;
    public float JELLYSHOT_PRESTARTTIME = 1.5f;
    public float JELLYSHOT_PREUPBOUNDTIME = 0.3f;

    public float BURSTBACKSPIN_DELAYTIME = 2f;
    public float BURSTBACKSPIN_MAXROLLTIME = 3f;
    /// <summary>
    /// In metres per millisecond: 0.015 is 15 m/s.
    /// </summary>
    public float BURSTBACKSPIN_ROLLSPEED = 0.015f;
    public float BURSTBACKSPIN_ROLLFRICTIONEFFECT = 14f;
    public float BURSTBACKSPIN_PREROLLEFFECTTIME = 0.5f;
    /// <summary>
    /// As ratios, 0 removes an influence and 1 keeps it whole, so by default slope and gravity are
    /// left out here.
    /// </summary>
    public float BURSTBACKSPIN_SLOPEEFFECTRATIO = 0f;
    public float BURSTBACKSPIN_GRAVITYEFFECTRATIO = 0f;
    public float BURSTBACKSPIN_SIMBALLEFFECTRATIO = 1f;
    public float BURSTBACKSPIN_PRESTOPEFFECTTIME = 1f;
    public float BURSTBACKSPIN_HOLECUPSPEEDCHANGE = 1f;

    public float WORMHOLE_PLANERADIUS = 1.5f;
    public float WORMHOLE_INPLANEDIST = 7f;
    public float WORMHOLE_OUTPLANEDIST = 10f;
    public float WORMHOLE_OUTPLANEHEIGHT = 5f;
    /// <summary>
    /// These times ascend and read as moments on one clock: the exit appears at 3 s, the ball at 5
    /// s, and the exit goes at 6 s. Keep the order, or the ball would come out without its exit.
    /// </summary>
    public float WORMHOLE_INPLANEDISAPPEARTIME = 1f;
    public float WORMHOLE_CAMERAMOVETIME = 2f;
    public float WORMHOLE_OUTPLANEAPPEARTIME = 3f;
    public float WORMHOLE_OUTBALLAPPEARTIME = 5f;
    public float WORMHOLE_OUTPLANEDISAPPEARTIME = 6f;
    public float WORMHOLE_OUTBALLSPEED = 0.012f;
    public float WORMHOLE_OUTBALLPENALTYEFFECT = 2f;
    public float WORMHOLE_CONTROLZONESIZE = 1.5f;

    public float ROCKETSHOT_RISEYANGLE = 25f;
    public float ROCKETSHOT_RISEBACKSPIN = 3000f;
    public float ROCKETSHOT_RISETIME = 3f;
    public float ROCKETSHOT_FALLDELAYTIME = 1f;
    /// <summary>
    /// Negative angles point down, so the rocket rises at 25 degrees and falls at 50.
    /// </summary>
    public float ROCKETSHOT_FALLYANGLE = -50f;
    public float ROCKETSHOT_FALLBACKSPINRATIO = 0.1f;
    public float ROCKETSHOT_FALLSPEEDRATIO = 2f;
    public float ROCKETSHOT_OBJECTBOUNDSPEEDCHANGE = 0.3f;

    public float EAGLEHUNTER_RISEYANGLE = 15f;
    public float EAGLEHUNTER_RISEBACKSPIN = 7000f;
    public float EAGLEHUNTER_FLYTIME = 0.2f;
    public float EAGLEHUNTER_FLYHEIGHT = 5f;
    public float EAGLEHUNTER_FLYMAXJUMPANGLE = 20f;
    public float EAGLEHUNTER_FALLTIME = 4f;

    public float TORNADO_RADIUS = 3f;
    public float TORNADO_TOPHEIGHT = 7f;
    public float TORNADO_BOTTOMHEIGHT = 0.6f;
    public float TORNADO_ROTATESPEED = 1.5f;
    public float TORNADO_ROTATETIME = 2f;
    public float TORNADO_ROTATETIME_HOLEIN = 3f;
    public float TORNADO_ROTATERADIUS = 3f;
    public float TORNADO_ROTATEREDUCE = 1f;
    /// <summary>
    /// The percentages count to 100, so 5 means 5%, and the limit below is 30%.
    /// </summary>
    public float TORNADO_ROTATEHOLEIN_PERCENT = 5f;
    public float TORNADO_ROTATEHOLEIN_PERCENT_APPROACH = 0.167f;
    public float TORNADO_ROTATEHOLEIN_PERCENT_MAX = 30f;
    public float TORNADO_ROTATEHOLEIN_ROTATEACCEL = 0.3f;
    public float TORNADO_ROTATEHOLEIN_FALLACCEL = 0.22f;
    public float TORNADO_DISAPPEARSTARTTIME = 1.5f;
    public float TORNADO_DISAPPEARSTARTTIME_HOLEIN = 1f;
    public float TORNADO_FALLCENTRIFUGALEFFECT = -1f;
    public float TORNADO_FALLINERTIAEFFECT = -1f;

    public float TROUBLEMASTER_DISAPPEARSTARTTIME = 0.5f;

    public float COURSESKILL_RADIUS = 2f;
    public float COURSESKILL_HEIGHT = 4f;

    public float COURSESKILL_BLUELAGOON_STARTDELAYTIME = 0.5f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEINFRONT = 15f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEINUP = 5f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEINAPPEARTIME = 2.5f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEINENTERTIME = 1.5f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEINDELAYTIME = 2f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEOUTUP = 15f;
    /// <summary>
    /// A signed offset, unlike the distances above; changing the sign moves the exit to the other
    /// side.
    /// </summary>
    public float COURSESKILL_BLUELAGOON_WORMHOLEOUTOFFZ = -5.5f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEOUTAPPEARTIME = 4.8f;
    public float COURSESKILL_BLUELAGOON_WORMHOLEOUTSPEED = 0.02f;

    public float COURSESKILL_LIONHILL_STARTDELAYTIME = 2f;
    public float COURSESKILL_LIONHILL_ANGLEXZ = -35f;
    public float COURSESKILL_LIONHILL_ANGLEY = 15f;
    public float COURSESKILL_LIONHILL_SPEEDRATIO = 0.00047f;
    public float COURSESKILL_LIONHILL_SIDESPIN = 13000f;
    /// <summary>
    /// Negative topspin is backspin, whereas the BACKSPIN fields of other skills hold it as a
    /// positive number.
    /// </summary>
    public float COURSESKILL_LIONHILL_TOPSPIN = -1000f;
    public float COURSESKILL_LIONHILL_CAMERADELAYTIME = 0.5f;
    public float COURSESKILL_LIONHILL_CAMERASHAKETIME = 1.3f;
    public float COURSESKILL_LIONHILL_CAMERASHAKEROTATION = 0.01f;
    public int COURSESKILL_LIONHILL_CAMERASHAKECOUNT = 9;
    public float COURSESKILL_LIONHILL_CAMERASHAKEDECAY = 0.1f;
    public float COURSESKILL_LIONHILL_CAMERATIME = 3f;

    /// <summary>
    /// Unlike the wormhole's moments, these four are lengths that follow each other: 0.5 + 3 + 0.5
    /// + 4 makes 8 s in all.
    /// </summary>
    public float COURSESKILL_SKYCASTLE_RISEDELAYTIME = 0.5f;
    public float COURSESKILL_SKYCASTLE_RISETIME = 3f;
    public float COURSESKILL_SKYCASTLE_FALLDELAYTIME = 0.5f;
    public float COURSESKILL_SKYCASTLE_FALLTIME = 4f;
    /// <summary>
    /// Positive although the ball falls, unlike `ROCKETSHOT_FALLYANGLE`, so don't copy a value from
    /// one to the other without checking its sign.
    /// </summary>
    public float COURSESKILL_SKYCASTLE_FALLANGLE = 47f;
    public float COURSESKILL_SKYCASTLE_FALLSPEED = 0.02f;
    public float COURSESKILL_SKYCASTLE_FALLCAMERASHAKE = 5f;
    public static SkillSetting Instance
    {
        get
        {
            // The search runs while nothing is cached. Once a component is held, one in a scene
            // loaded later isn't looked for.
            if (instance == null) instance = Scenes.Find<SkillSetting>() ?? new SceneObject(nameof(SkillSetting)).Add<SkillSetting>();
            return instance;
        }
    }

    /// <summary>
    /// Applies to a component from a scene as well as to one created by `Instance`, so the cached
    /// reference outlives the scene in which it was found.
    /// </summary>
    protected override void OnCreated() => DontDestroyOnLoadManager.DontDestroyOnLoad(Object);
}
