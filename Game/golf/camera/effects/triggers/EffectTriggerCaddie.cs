namespace Q4.effect;

/// <summary>Plays the effects of a caddie's movements: a common one, and the caddie's own. A new movement ends them.</summary>
public sealed class EffectTriggerCaddie : EffectTrigger<EffectTriggerCaddie>
{
    public void PlayCaddieEffect(PETANIMATION ani, eCADDIE_TYPE type)
    {
        Director.FadeOutRootEffectMaker(TYPE_ROOT_EFFECTMAKER.CADDIE);
        string movement = CPet.GetAnimationName(ani);
        Director.Fire(Find(movement, "COMMON"), TYPE_ROOT_EFFECTMAKER.CADDIE);
        Director.Fire(Find(movement, Enum.GetName(type)!), TYPE_ROOT_EFFECTMAKER.CADDIE);
    }
}
