namespace Q4;

/// <summary>The sounds for the states of an <see cref="AnimationStatePlayer"/>.</summary>
public sealed class AnimationStateSoundPlayer : Component
{
    public SoundPlayData[] soundPlayData = [];

    [TemplateRecord]
    public sealed class SoundPlayData
    {
        public AnimationStatePlayer.ePlayState playState;
        public string soundName = "";
    }

    public string this[AnimationStatePlayer.ePlayState state]
    {
        get
        {
            foreach (SoundPlayData data in soundPlayData)
                if (data.playState == state) return data.soundName;
            return "";
        }
    }
}
