namespace Game;

public enum AdFormat { Rewarded, Interstitial, AppOpen, Banner }

/// <summary>Where advertisements come from. It answers later, on whatever thread it likes.</summary>
public interface IAdSdk
{
    void Initialize(bool isTest, Action done);

    /// <param name="loaded">Gets the advertisement, or null and the reason.</param>
    void Load(AdFormat format, string unit, Action<SdkAd?, string> loaded);
}
