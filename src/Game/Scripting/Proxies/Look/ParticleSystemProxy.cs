namespace Game;

/// <summary>An effect made of many small moving images, such as smoke, sparks or leaves.</summary>
[Proxy("ParticleSystem")]
public static class ParticleSystemProxy
{
    extension(ParticleSystem self)
    {
        public bool isPlaying => self.IsPlaying;
        public bool isPaused => self.IsPaused;
        public bool isStopped => self.IsStopped;
        public bool isEmitting => self.IsEmitting;
        public int particleCount => self.ParticleCount;
        public float time { get => self.Time; set => self.Time = value; }
        public int randomSeed { get => self.RandomSeed; set => self.RandomSeed = value; }
        public bool useAutoRandomSeed { get => self.UseAutoRandomSeed; set => self.UseAutoRandomSeed = value; }
        public void Play(bool withChildren = true) => self.Play(withChildren);
        public void Pause(bool withChildren = true) => self.Pause(withChildren);
        /// <summary>Stops making new particles. Existing ones remain until their life ends.</summary>
        public void Stop(bool withChildren = true) => self.Stop(withChildren);
        public void Clear(bool withChildren = true) => self.Clear(withChildren);
        [Name("IsAlive")] public bool StillLives(bool withChildren = true) => self.IsStillAlive(withChildren);
        public void Emit(int count) => self.Emit(count);
        /// <summary>
        /// Advances the effect by <c>t</c> seconds at once and pauses it there. With <c>restart</c>, it first returns to its beginning.
        /// </summary>
        public void Simulate(float t, bool withChildren = true, bool restart = true, bool fixedTimeStep = true) => self.Simulate(t, withChildren, restart, fixedTimeStep);
    }

    [Constructor] public static ParticleSystem New() => new();
}
