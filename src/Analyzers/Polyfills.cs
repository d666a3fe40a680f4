namespace System.Runtime.CompilerServices;

/// <summary>Records need this type, which the older library that compilers load does not have.</summary>
internal static class IsExternalInit;
