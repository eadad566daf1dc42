using System.Xml;

namespace Q4.effect;

/// <summary>Plays the effects of a golfer's movements. A new movement ends those of the last.</summary>
public sealed class EffectTriggerAnimation : EffectTrigger<EffectTriggerAnimation>
{
    readonly EffectTable<(PLAYERANIMATION, eCHAR_TYPE, GAME_TYPE)> m_AnimationEffect = new();
    bool isPlaying;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (XmlElement row in EffectTables.Animation)
            m_AnimationEffect.Add(row.GetAttribute("NAME"),
                from animation in XMLUtil.StringToEnums<PLAYERANIMATION>("PA_" + row.GetAttribute("ANIMATION"))
                from golfer in XMLUtil.StringToEnums<eCHAR_TYPE>(row.GetAttribute("CHARACTER"))
                from game in XMLUtil.StringToEnums<GAME_TYPE>(row.GetAttribute("GAME"))
                select (animation, golfer, game));
    }

    public void PlayAnimationEffect(PLAYERANIMATION animation, eCHAR_TYPE charType)
    {
        if (isPlaying) Director.ClearRootEffectMaker(TYPE_ROOT_EFFECTMAKER.ANIMATION);
        GAME_TYPE game = CEngine.Instance?.IsInGameState() == true ? GAME_TYPE.INGAME : GAME_TYPE.OUTGAME;
        SceneObject? makers = GetEffect(animation, charType, game);
        isPlaying = makers is not null;
        Director.Fire(makers, TYPE_ROOT_EFFECTMAKER.ANIMATION);
    }

    /// <summary>
    /// A golfer's own effect has priority over the common one, and within each, the one for this place over the one for all places.
    /// </summary>
    SceneObject? GetEffect(PLAYERANIMATION animation, eCHAR_TYPE charType, GAME_TYPE game)
    {
        foreach (eCHAR_TYPE golfer in (ReadOnlySpan<eCHAR_TYPE>)[charType, eCHAR_TYPE.ALL])
            foreach (GAME_TYPE place in (ReadOnlySpan<GAME_TYPE>)[game, GAME_TYPE.ALL])
                foreach (string path in m_AnimationEffect.Find((animation, golfer, place)))
                    if (Find(path) is { } makers) return makers;
        return null;
    }
}
