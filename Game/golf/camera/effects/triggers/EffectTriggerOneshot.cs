using System.Numerics;

namespace Q4.effect;

/// <summary>Plays single effects. Each call uses its own object, so several can be visible at once.</summary>
public sealed class EffectTriggerOneshot : EffectTrigger<EffectTriggerOneshot>
{
    protected override void OnCreated()
    {
        base.OnCreated();
        MessageQueue.RegisterHandler(typeof(EffectTriggerOneshot).FullName!, this);
    }

    protected override void OnDestroyed()
    {
        MessageQueue.UnRegisterHandler(typeof(EffectTriggerOneshot).FullName!, this);
        base.OnDestroyed();
    }

    public void PlayOneShot(ONESHOT_TYPE type, Vector3? position = null, Quaternion? rotation = null, float scale = 1f)
    {
        if (Find(Enum.GetName(type)!) is not { } makers) return;
        foreach (EffectMaker maker in Director.GetMakersBelow(makers))
        {
            maker.m_Instancing = TYPE_PLAY.ONESHOT;
            maker.SetTransform(position, rotation, scale);
            maker.FireEffect();
        }
    }

    /// <summary>Handles "PlayOneShot" with an effect's name, for data files that send events.</summary>
    public void OnEvent(string id, MessageParam[] parameters)
    {
        if (id == nameof(PlayOneShot) && parameters is [{ m_ParamText: { } name }, ..])
            PlayOneShot(XMLUtil.StringToEnum(name, ONESHOT_TYPE.MAX));
    }
}
