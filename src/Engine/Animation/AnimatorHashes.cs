/*
 * Turns a hash back into its name through the controller's table and passes the call on to the
 * overload that takes a name, so a number costs one lookup more than the name itself.
 */
namespace Engine;

/// <summary>Methods that take the hash of a parameter's or state's name, for code that keeps numbers instead of names.</summary>
public sealed partial class Animator
{
    /// <summary>
    /// Must stay the same function with which the controller fills its table of names, or the
    /// numbers handed out here would not be found there.
    /// </summary>
    public static int StringToHash(string name) => Maths.HashOf(name);

    public float GetFloat(int parameter) => GetFloat(NameOf(parameter));
    public int GetInteger(int parameter) => GetInteger(NameOf(parameter));
    public bool GetBool(int parameter) => GetBool(NameOf(parameter));
    public void SetFloat(int parameter, float value) => SetFloat(NameOf(parameter), value);
    public void SetFloat(int parameter, float value, float dampTime, float seconds) => SetFloat(NameOf(parameter), value, dampTime, seconds);
    public void SetInteger(int parameter, int value) => SetInteger(NameOf(parameter), value);
    public void SetBool(int parameter, bool value) => SetBool(NameOf(parameter), value);
    public void SetTrigger(int parameter) => SetTrigger(NameOf(parameter));
    public void ResetTrigger(int parameter) => ResetTrigger(NameOf(parameter));
    /// <summary>
    /// Only the state is a hash; the layer goes on unchanged.
    /// </summary>
    public bool HasState(int layer, int state) => HasState(layer, NameOf(state));
    public void Play(int state, int layer = -1, float time = 0) => Play(NameOf(state), layer, time);
    public void CrossFade(int state, float fade, int layer = -1, float time = 0) => CrossFade(NameOf(state), fade, layer, time);

    /// <summary>
    /// The table knows parameters and states, not layers. A hash it lacks, or a missing controller,
    /// gives an empty name instead of an exception, and the caller goes on with that.
    /// </summary>
    private string NameOf(int hash) => controller?.NameOf(hash) ?? "";
}
