namespace Q4;

/// <summary>Lowers the music for voices and great shots. If both apply, only the stronger reduction counts.</summary>
sealed class MusicDucking
{
    readonly Reduction voice = new(lowLevel: 0.3f, fallTime: 0f);
    readonly Reduction shot = new(lowLevel: 0.5f, fallTime: 0.1f);

    public float Level => Math.Min(voice.Level, shot.Level);

    public void LowerForVoice() => voice.Begin(minTime: 1f, maxTime: 10f);

    public void LowerForShot(float seconds)
    {
        if (seconds > 0f) shot.Begin(seconds, seconds);
    }

    public void Update(float seconds, bool isSpeaking)
    {
        voice.Update(seconds, isSpeaking);
        shot.Update(seconds, false);
    }

    sealed class Reduction(float lowLevel, float fallTime)
    {
        const float RiseTime = 1f;

        float minTime;
        float maxTime;

        public float Level { get; private set; } = 1f;

        public void Begin(float minTime, float maxTime)
        {
            (this.minTime, this.maxTime) = (minTime, maxTime);
            if (fallTime == 0f) Level = lowLevel;
        }

        /// <param name="isNeeded">Keeps the music low beyond the minimum time.</param>
        public void Update(float seconds, bool isNeeded)
        {
            bool isLow = minTime > 0f || isNeeded && maxTime > 0f;
            (minTime, maxTime) = (minTime - seconds, maxTime - seconds);
            float change = seconds * (1f - lowLevel);
            if (!isLow) Level = Math.Min(1f, Level + change / RiseTime);
            else if (fallTime > 0f) Level = Math.Max(lowLevel, Level - change / fallTime);
        }
    }
}
